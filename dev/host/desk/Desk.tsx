/*
 * Lays out the desk: a phone in an iframe, with panels around it that set it up, command it and
 * show its reports. The address is the one source of the phone's set-up, and each change of it
 * loads the phone anew. A poll then finds the handle that the page in the iframe puts on its
 * window, and hands it to the panels.
 */
import {useEffect, useReducer, useRef, useState} from 'react';
import type {HostHandle} from '../hostHandle';
import {AgentWindow} from './AgentWindow';
import {Calls} from './Calls';
import {Commands} from './Commands';
import './desk.css';
import {Messages} from './Messages';
import {Reports} from './Reports';
import {SetUp} from './SetUp';

/** What the phone on the desk shows when the address says nothing else. */
function firstAddress(): URLSearchParams {
  const address = new URLSearchParams({user: '42', skin: 'MODERN'});
  // What the address says replaces the defaults: `?user=ida&theme=DARK` gives user ida, skin
  // MODERN and theme DARK.
  for (const [name, value] of new URLSearchParams(location.search)) address.set(name, value);
  return address;
}

/** The phone, which is this same page in a narrow frame, and beside it all that drives and watches the messenger. */
export function Desk() {
  const [address, setAddress] = useState(firstAddress);
  const frame = useRef<HTMLIFrameElement>(null);
  const host = useHostIn(frame);

  // The address bar follows the state, so a reload keeps the choices, and replacing the entry adds
  // nothing to the browser's history.
  const change = (next: URLSearchParams) => {
    setAddress(next);
    history.replaceState(undefined, '', `?${next}`);
  };

  // The address is also the iframe's key, so a change discards the old iframe and mounts a new
  // one.
  return (
    <div className="desk">
      <aside>
        <h1>Hazel &amp; Reed</h1>
        <SetUp address={address} onChange={change} />
        <Commands host={host} />
        <a href="/gallery.html">Gallery of everything it is drawn with</a>
      </aside>
      <main>
        <div className="device">
          <div className="status-bar">
            <Clock />
            <svg viewBox="0 0 44 12" aria-hidden="true">
              <path d="M0 12 12 0v12z" />
              <rect x="20" y="1" width="21" height="10" rx="3" />
              <rect x="42" y="4" width="2" height="4" rx="1" />
            </svg>
          </div>
          <iframe
            ref={frame}
            key={String(address)}
            src={`/?${address}`}
            title="Phone"
            allow="camera; microphone; autoplay"
          />
        </div>
      </main>
      <aside>
        <Reports host={host} />
        <Messages />
        <Calls host={host} />
        <AgentWindow host={host} />
      </aside>
    </div>
  );
}

/** The handle of the page in the frame, and a new drawing whenever something has come out of the messenger. */
function useHostIn(frame: React.RefObject<HTMLIFrameElement | null>): HostHandle | undefined {
  // What the handle reports does not change the handle itself, so the state below would cause no
  // new drawing; counting up does.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [host, setHost] = useState<HostHandle>();

  useEffect(() => {
    let stop = () => {};
    // The page in the iframe sets its handle in its own time, and a newly loaded page brings
    // another, so the search goes on for as long as the desk is shown.
    const look = setInterval(() => {
      const found = frame.current?.contentWindow?.host;
      // The desk's own `window.host` remembers the handle found last; the same one must not be
      // subscribed to twice.
      if (found === window.host) return;
      // Ends the subscription to the previous handle before the next one begins.
      stop();
      stop = found?.subscribe(redraw) ?? stop;
      window.host = found;
      setHost(found);
    }, 200);
    return () => {
      clearInterval(look);
      stop();
    };
  }, [frame]);

  return host;
}

function Clock() {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => {
    // Ticks every ten seconds, as only hours and minutes are shown.
    const tick = setInterval(() => setNow(new Date()), 10_000);
    return () => clearInterval(tick);
  }, []);
  return <time>{now.toLocaleTimeString([], {hour: '2-digit', minute: '2-digit', hour12: false})}</time>;
}
