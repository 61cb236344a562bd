/*
 * Shows a scaled copy of what the agent sees, and turns presses on that copy into presses on the
 * phone. An interval asks the host handle for the state and the current picture, and writes the
 * picture into the body of an iframe. A layer above the iframe catches the mouse. The buttons
 * speak to the handle directly, except the one that posts to the dev server.
 */
import {type MouseEvent, useEffect, useRef, useState} from 'react';
import type {HostHandle} from '../hostHandle';

const LOOKS_EVERY = 300;
const SCALE = 0.6;

/** Where the agent sees the phone, and presses in it once the user allows that. */
export function AgentWindow({host}: {host: HostHandle | undefined}) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [state, setState] = useState<ReturnType<HostHandle['agent']['state']>>();
  const [problem, setProblem] = useState('');
  // Read while drawing and not kept in state; without a size there is no iframe, and the interval
  // then stops after it has read the state.
  const size = host?.agent.size();

  // Another host starts a new interval and clears the old one, so that the previous handle is no
  // longer asked.
  useEffect(() => {
    const looking = setInterval(() => {
      setState(host?.agent.state());
      const page = frame.current?.contentDocument;
      if (!page) return;
      const copy = host?.agent.look();
      // The nodes are cloned into the iframe's own document, which leaves the handle's copy as it
      // was. With no copy the body is emptied.
      page.body.replaceChildren(...(copy ? page.importNode(copy, true).childNodes : []));
      // A cloned element starts at the top, so its scroll position travels in an attribute. It can
      // be set only now, once the elements are in the page and have a height.
      for (const element of page.querySelectorAll('[data-scroll]'))
        element.scrollTop = Number(element.getAttribute('data-scroll'));
    }, LOOKS_EVERY);
    return () => clearInterval(looking);
  }, [host]);

  const join = () => {
    setProblem('');
    host?.agent.join().catch((error: Error) => setProblem(error.message));
  };
  // The layer is drawn at 0.6 of the phone's size, so a press at 120 becomes 200 on the phone.
  const press = ({nativeEvent: {offsetX, offsetY}}: MouseEvent) =>
    host?.agent.press(offsetX / SCALE, offsetY / SCALE);

  return (
    <details className="messages agent-window">
      <summary>Co-browse</summary>
      <div>
        {problem && <p role="alert">{problem}</p>}
        <button type="button" onClick={join}>
          Join
        </button>
        <button type="button" disabled={!state?.isShared} onClick={() => host?.agent.askForControl()}>
          Ask for control
        </button>
        <button type="button" disabled={!state?.isShared} onClick={() => host?.agent.end()}>
          End
        </button>
        <button type="button" onClick={() => host?.agent.refuse()}>
          The next call is refused
        </button>
        <button
          type="button"
          onClick={() =>
            void fetch('/dev/cobrowse', {
              method: 'POST',
              headers: {'content-type': 'application/json'},
              body: '{"do": "stop"}',
            })
          }
        >
          Stops showing their screen
        </button>
        <p>
          {state?.isShared
            ? state.remoteControl === 'on'
              ? 'Sees the phone, and can press in it'
              : 'Sees the phone'
            : 'Sees nothing'}
        </p>
        {size && (
          <div className="copy" style={{width: size.width * SCALE, height: size.height * SCALE}}>
            <iframe
              ref={frame}
              title="What the agent sees"
              inert
              style={{width: size.width, height: size.height, transform: `scale(${SCALE})`}}
            />
            {/* biome-ignore lint/a11y/noStaticElementInteractions: a mouse is what the agent has */}
            {/* biome-ignore lint/a11y/useKeyWithClickEvents: a mouse is what the agent has */}
            <div className="glass" onClick={press} />
          </div>
        )}
      </div>
    </details>
  );
}
