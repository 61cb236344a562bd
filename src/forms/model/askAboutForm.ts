import type {LooseRecord} from '../../core/records';
import {restClient} from '../../core/rest/restClient';
import {isPlainRecord} from '../../core/utils/objects';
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
      const {data} = await restClient.post(`/livechat/conversation/${path}`, getBody());
      if (!isPlainRecord(data)) throw new Error('The answer about a form is no record');
      return data;
    },
    onAnswer,
    onFailure,
  });
