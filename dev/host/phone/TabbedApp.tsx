/*
 * Puts the shop and the messenger behind two tabs, with a second messenger that "Help" lays over
 * them. The buttons and the `host` handle set the same state, so both ways of opening have the
 * same effect.
 */
import {Activity, type ComponentProps, useState} from 'react';
import {MessengerView} from '../../../src/app/entry/MessengerView';
import type {HostHandle} from '../hostHandle';
import {Shop} from './Shop';

type Opening = Omit<ComponentProps<typeof MessengerView>, 'onDismiss'>;

/** Another app: it keeps the chat in a tab, and can show it once more over everything. */
export function TabbedApp({host}: {host: HostHandle}) {
  const [tab, setTab] = useState('Chat');
  const [opening, setOpening] = useState<Opening>({});
  const [isHelpOpen, setHelpOpen] = useState(false);
  // Replaces the whole opening, so `open({})` from the shop also drops the context and options of
  // an earlier one.
  const open = (next: Opening) => {
    setOpening(next);
    setTab('Chat');
  };
  // Set again on each render, before `host.close` is read below as `onDismiss`. Closing only
  // switches tabs: `Activity` hides the messenger and keeps its state, whereas the help one is
  // unmounted.
  host.open = (chatInitialisationContext, launchOptions) => open({chatInitialisationContext, launchOptions});
  host.close = () => setTab('Shop');

  return (
    <div className="tabbed">
      <main>
        {tab === 'Shop' && <Shop onOpenChat={() => open({})} />}
        <Activity mode={tab === 'Chat' ? 'visible' : 'hidden'}>
          <MessengerView {...opening} onDismiss={host.close} />
        </Activity>
        {isHelpOpen && (
          <section>
            <MessengerView onDismiss={() => setHelpOpen(false)} />
          </section>
        )}
      </main>
      <nav>
        {['Shop', 'Chat'].map(name => (
          <button key={name} type="button" aria-pressed={tab === name} onClick={() => setTab(name)}>
            {name}
          </button>
        ))}
        <button type="button" aria-pressed={isHelpOpen} onClick={() => setHelpOpen(!isHelpOpen)}>
          Help
        </button>
      </nav>
    </div>
  );
}
