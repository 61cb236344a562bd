/*
 * Offers two groups of buttons that play the agent's part in a call. The first group posts the
 * name of a move to the dev server, so it works without a host. The second acts on the `line` of
 * the host handle in this browser and is disabled until there is one.
 */
import {useState} from 'react';
import type {HostHandle} from '../hostHandle';

/** What an agent does with the server's help. */
const moves = {
  'Rings by video': 'ring',
  Rings: 'ring audio',
  'Stays away': 'away',
  Answers: 'answer',
  Declines: 'decline',
  'Does not answer': 'miss',
  'Hangs up': 'hangUp',
  'Cut the user off': 'drop',
};

/** What happens on the line itself. */
const lineMoves: Record<string, (line: HostHandle['line']) => void> = {
  'Microphone off': line => line.setAgentMicrophone(false),
  'Microphone on': line => line.setAgentMicrophone(true),
  'Camera off': line => line.setAgentCamera(false),
  'Camera on': line => line.setAgentCamera(true),
  'Mutes the user': line => line.muteUser(),
  Leaves: line => line.agentLeaves(),
  'A second one joins': line => line.secondAgentJoins(),
  'The line breaks': line => line.breakLine(),
  'The next change is refused': line => line.refuse(),
  'An error': line => line.fail(),
};

/** Plays the other side of a call. */
export function Calls({host}: {host: HostHandle | undefined}) {
  const [problem, setProblem] = useState('');

  // Posts, for example, `{"do":"ring audio"}` for the button "Rings". The answer's body is read
  // only when the request failed, and must then be JSON with a `message`; a success clears the
  // message shown before.
  const ask = async (move: string) => {
    const answer = await fetch('/dev/call', {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({do: move}),
    });
    setProblem(answer.ok ? '' : (await answer.json()).message);
  };

  // The panel of Messages.tsx has the same `name`, so the browser keeps at most one of the two
  // open.
  return (
    <details className="messages calls" name="other side">
      <summary>Call, and be called</summary>
      <div>
        {problem && <p role="alert">{problem}</p>}
        <section>
          <h3>The agent</h3>
          {Object.entries(moves).map(([label, move]) => (
            <button key={move} type="button" onClick={() => void ask(move)}>
              {label}
            </button>
          ))}
        </section>
        <section>
          <h3>During the call</h3>
          {Object.entries(lineMoves).map(([label, run]) => (
            <button key={label} type="button" disabled={!host} onClick={() => host && run(host.line)}>
              {label}
            </button>
          ))}
        </section>
      </div>
    </details>
  );
}
