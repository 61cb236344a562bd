/*
 * Offers a button for each kind of message the dev server knows, and asks the server to write one
 * as the bot or as an agent. The kinds are fetched once, when the panel is mounted.
 */
import {useEffect, useState} from 'react';

/**
 * From the heading of a group to the kinds listed under it.
 */
type Kinds = Record<string, string[]>;

/** Has the bot or an agent write any kind of message into the latest conversation. */
export function Messages() {
  const [kinds, setKinds] = useState<Kinds>({});
  const [author, setAuthor] = useState('bot');
  const [problem, setProblem] = useState('');

  useEffect(() => {
    void fetch('/dev/say').then(async answer => setKinds(await answer.json()));
  }, []);

  // Sends the kind together with the author chosen at that moment. A refusal must carry a JSON
  // `message`, which stays visible until a later request succeeds.
  const say = async (kind: string) => {
    const answer = await fetch('/dev/say', {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({kind, as: author}),
    });
    setProblem(answer.ok ? '' : (await answer.json()).message);
  };

  // The group with `typing` is added here, after the fetched ones, so it is there even before the
  // server has answered.
  return (
    <details className="messages" name="other side">
      <summary>Have them write</summary>
      <div>
        <fieldset>
          {['bot', 'agent'].map(name => (
            <label key={name}>
              <input type="radio" name="author" checked={author === name} onChange={() => setAuthor(name)} />
              {name === 'bot' ? 'The bot' : 'An agent'}
            </label>
          ))}
        </fieldset>
        {problem && <p role="alert">{problem}</p>}
        {Object.entries({...kinds, '': ['typing']}).map(([group, names]) => (
          <section key={group}>
            <h3>{group}</h3>
            {names.map(kind => (
              <button key={kind} type="button" onClick={() => void say(kind)}>
                {kind}
              </button>
            ))}
          </section>
        ))}
      </div>
    </details>
  );
}
