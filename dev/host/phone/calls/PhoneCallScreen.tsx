/*
 * Renders the phone's own call screen from the list of calls that phoneCalls keeps. The buttons
 * change nothing here: they go to phoneButtons, which replaces the list, and the new list brings a
 * new render. A running call and a ringing one can show together, and then accepting the second
 * ends the first.
 */
import {useSyncExternalStore} from 'react';
import {platform} from '../../../../src/platform/platform';
import './calls.css';
import {getCalls, phoneButtons, subscribeToCalls} from './phoneCalls';

/** What the phone shows of calls by itself: one that rings, and on an iPhone also the one that runs. */
export function PhoneCallScreen() {
  // React compares the snapshots by identity, so the store has to return the same array until a
  // call changes, and a new one when it does.
  const calls = useSyncExternalStore(subscribeToCalls, getCalls);
  // The first in the list wins. A second ringing call shows once the first has gone or been
  // answered.
  const ringing = calls.find(({isRinging}) => isRinging);
  const running = calls.find(({isRinging}) => !isRinging);
  return (
    <>
      {running && (
        <section className="running-call" aria-label="Call on this phone">
          <span>{running.name}</span>
          <button
            type="button"
            aria-pressed={running.isMuted}
            onClick={() => phoneButtons.mute(running.id, !running.isMuted)}
          >
            {running.isMuted ? 'Unmute' : 'Mute'}
          </button>
          <button type="button" onClick={() => phoneButtons.end(running.id)}>
            End
          </button>
        </section>
      )}
      {ringing && (
        <section
          className={platform.isIOS ? 'ringing-call whole-screen' : 'ringing-call'}
          aria-label="Incoming call"
        >
          <strong>{ringing.name}</strong>
          <span>{ringing.hasVideo ? 'Video call' : 'Call'} from Hazel &amp; Reed</span>
          <div>
            <button type="button" className="decline" onClick={() => phoneButtons.end(ringing.id)}>
              Decline
            </button>
            <button type="button" className="answer" onClick={() => phoneButtons.answer(ringing.id)}>
              {running ? 'End & Accept' : 'Answer'}
            </button>
          </div>
        </section>
      )}
    </>
  );
}
