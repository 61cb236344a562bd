import type {SpeechEvent} from '../services';
import {screenReader} from './screenReader';

/** Without a voice the screen reader, if there is one, reads the text. */
export function leaveToScreenReader(text: string, tell: (event: SpeechEvent) => void): void {
  screenReader.announce(text, {queue: true});
  setTimeout(() => {
    tell('start');
    tell('finish');
  });
}
