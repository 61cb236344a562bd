import type {LooseRecord} from '../../core/records';
import {restClient} from '../../core/rest/restClient';
import {askUntilAnswered} from '../../sync/tryAgain';

interface FormQuestion {
  path: string;
  /** The form changes while it is asked again. */
  getBody: () => LooseRecord;
  onAnswer: (answer: LooseRecord) => void;
  onFailure: (isFinal: boolean) => void;
}

/** Asks the chat server about a form, however often it takes. Gives what ends that. */
export const askAboutForm = ({path, getBody, onAnswer, onFailure}: FormQuestion): (() => void) =>
  askUntilAnswered({
    ask: async () => {
      const options = {expects: 'record'} as const;
      const {data} = await restClient.post<LooseRecord>(`/livechat/conversation/${path}`, getBody(), options);
      return data;
    },
    onAnswer,
    onFailure,
  });
