/*
 * Shows the state of screen sharing over the app: a bar with a stop button, and a question that
 * waits for the user's answer. The state lives in `sharing`, outside React, so both components
 * read it while rendering and use one hook to render again when it changes.
 */
import {type ReactNode, useEffect, useReducer} from 'react';
import './cobrowse.css';
import {io, sharing} from './sharing';

function useSharing(): void {
  // The count is not read. It only differs each time, so that React does not skip the render.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => sharing.subscribe(redraw), []);
}

/** Around whatever an app shows while the phone is shared. */
export function SessionControl({children}: {children?: ReactNode}) {
  // Runs before the check, so the component also hears of a change while it shows nothing.
  useSharing();
  return sharing.isShared() ? children : null;
}

/** What the module shows by itself, over the app, unless the app does so. */
export function SharingBar() {
  useSharing();
  const question = sharing.getQuestion();
  return (
    <>
      {sharing.isShared() && io.showSessionControls && (
        <section className="sharing" aria-label="Screen sharing">
          <span>An agent sees this app</span>
          <button type="button" onClick={sharing.end}>
            Stop
          </button>
        </section>
      )}
      {question && (
        <section className="sharing question" role="alertdialog" aria-label={question.text}>
          <span>{question.text}</span>
          <button type="button" onClick={() => question.answer(false)}>
            Refuse
          </button>
          <button type="button" onClick={() => question.answer(true)}>
            Allow
          </button>
        </section>
      )}
    </>
  );
}
