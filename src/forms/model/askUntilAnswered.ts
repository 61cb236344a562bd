import type {LooseRecord} from '../../core/records';
import {isRefusal} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {isPlainRecord} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {tryAgainAfter} from '../../sync/durations';

interface Question {
  path: string;
  /** The form changes while it is asked again. */
  getBody: () => LooseRecord;
  onAnswer: (answer: LooseRecord) => void;
  /** Called each time that it fails; what was not refused is asked again. */
  onFailure: (isRefused: boolean) => void;
}

async function ask(path: string, body: LooseRecord): Promise<LooseRecord> {
  const {data} = await restClient.post(`/livechat/conversation/${path}`, body);
  if (!isPlainRecord(data)) throw new Error('The answer about a form is no record');
  return data;
}

/** Asks the chat server about a form, however often it takes. Gives what ends that, after which nothing is called. */
export function askUntilAnswered({path, getBody, onAnswer, onFailure}: Question): () => void {
  let isOver = false;
  let nextTry: ReturnType<typeof setTimeout> | undefined;

  async function tryOnce(tries: number): Promise<void> {
    const [answer, error] = await to(ask(path, getBody()));
    if (isOver) return;
    if (answer) return onAnswer(answer);
    const isRefused = isRefusal(error);
    onFailure(isRefused);
    if (!isRefused) nextTry = setTimeout(() => tryOnce(tries + 1), tryAgainAfter(tries));
  }

  tryOnce(0);
  return () => {
    isOver = true;
    clearTimeout(nextTry);
  };
}
