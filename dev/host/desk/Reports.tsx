/*
 * Shows one of three records that the host handle keeps: events, calls to the host, or
 * announcements. Each is brought into the same shape of line and listed in reverse. The component
 * holds only the chosen tab and reads the records while drawing, so it relies on its parent to
 * draw again when they grow.
 */
import {useState} from 'react';
import type {HostHandle} from '../hostHandle';

const views = {
  events: 'Events',
  calls: 'Calls to the host',
  announcements: 'Read aloud',
} as const;

/** What has come out of the messenger, the newest first. */
export function Reports({host}: {host: HostHandle | undefined}) {
  const [view, setView] = useState<keyof typeof views>('events');
  // Lines are numbered before they are turned round, so three entries have the keys 2, 1 and 0. A
  // fourth gets 3 and the others keep theirs, which lets React leave their elements alone.
  const lines = host
    ? linesOf(host, view)
        .map((line, number) => ({...line, number}))
        .toReversed()
    : [];

  return (
    <section className="reports">
      <h2>What it says</h2>
      <div className="tabs">
        {(Object.keys(views) as (keyof typeof views)[]).map(name => (
          <button key={name} type="button" aria-pressed={name === view} onClick={() => setView(name)}>
            {views[name]}
          </button>
        ))}
      </div>
      <ol>
        {lines.map(({title, group, details, number}) => (
          <li key={number}>
            <strong>{title}</strong>
            {group && <span>{group}</span>}
            {details !== undefined && <pre>{JSON.stringify(details, undefined, 2)}</pre>}
          </li>
        ))}
      </ol>
      {lines.length === 0 && <p className="empty">Nothing yet. Open the chat to begin.</p>}
    </section>
  );
}

interface Line {
  title: string;
  group?: string;
  details?: unknown;
}

function linesOf(host: HostHandle, view: keyof typeof views): Line[] {
  switch (view) {
    case 'events':
      return host.events.map(({group, type, payload}) => ({
        title: type,
        group,
        details: isEmpty(payload) ? undefined : payload,
      }));
    // Calls to the module that is filtered out here do not appear under this tab.
    case 'calls':
      return host.calls
        .filter(({module}) => module !== 'QLRMessengerEventsCenter')
        .map(({module, method, args}) => ({
          title: method,
          group: module,
          details: args.length ? args : undefined,
        }));
    case 'announcements':
      return host.announcements.map(title => ({title}));
  }
}

/**
 * Null counts as empty, since `typeof null` is 'object' and the fallback has no keys. So do `{}`
 * and `[]`, but not 0 or false.
 */
const isEmpty = (payload: unknown) =>
  payload === undefined || (typeof payload === 'object' && Object.keys(payload ?? {}).length === 0);
