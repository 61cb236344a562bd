/*
 * Lists the host commands, fills a text field with a sample payload for the chosen one, and sends
 * whatever the field then holds through the host handle. Errors from sending appear above the send
 * button.
 */
import {useState} from 'react';
import type {HostHandle} from '../hostHandle';
import {commands} from './commands';

/** Sends any host command, with a payload that can be changed first. */
export function Commands({host}: {host: HostHandle | undefined}) {
  const [name, setName] = useState('boot');
  const [payload, setPayload] = useState('');
  const [problem, setProblem] = useState('');

  // The sample for `boot` is the settings of the current host; the others are made afresh by their
  // function, which may be asynchronous. A sample of undefined leaves the field empty.
  const choose = async (next: string) => {
    setName(next);
    setProblem('');
    const sample = next === 'boot' ? host?.settings : await commands[next]();
    setPayload(sample === undefined ? '' : JSON.stringify(sample, undefined, 2));
  };

  // A blank field sends undefined. Text that is not JSON throws before the command is called, and
  // is reported like an error the command throws itself.
  const send = () => {
    try {
      host?.command(name, payload.trim() ? JSON.parse(payload) : undefined);
      setProblem('');
    } catch (error) {
      setProblem(error instanceof Error ? error.message : String(error));
    }
  };

  return (
    <section className="commands">
      <h2>Tell the messenger</h2>
      <div className="names">
        {Object.keys(commands).map(command => (
          <button
            key={command}
            type="button"
            aria-pressed={command === name}
            onClick={() => void choose(command)}
          >
            {command}
          </button>
        ))}
      </div>
      <textarea
        aria-label={`Payload of ${name}`}
        placeholder="No payload"
        spellCheck={false}
        value={payload}
        onChange={event => setPayload(event.target.value)}
      />
      {problem && <p role="alert">{problem}</p>}
      <button type="button" className="send" disabled={!host} onClick={send}>
        Send {name}
      </button>
    </section>
  );
}
