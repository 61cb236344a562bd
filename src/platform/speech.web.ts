/*
 * Reads texts aloud with the browser's speech synthesis, or hands them to the screen reader when
 * no voice is listed. Both ways report through one shared set of listeners.
 */
import {createListeners} from './listeners';
import {screenReader} from './screenReader';
import type {Speech, SpeechEvent} from './services';

const events = createListeners<SpeechEvent>();

/** Without a voice the screen reader, if there is one, reads the text. */
function leaveToScreenReader(text: string): void {
  screenReader.announce(text, {queue: true});
  // The screen reader's progress is not heard here, so both events are sent together, after speak
  // has returned.
  setTimeout(() => {
    events.emit('start');
    events.emit('finish');
  });
}

export const speech: Speech = {
  speak(text, {language} = {}) {
    // An empty text sends no events, so nobody should wait for a finish.
    if (!text) return;
    const synthesis = globalThis.speechSynthesis;
    if (!synthesis?.getVoices().length) {
      leaveToScreenReader(text);
      return;
    }
    const utterance = new SpeechSynthesisUtterance(text);
    if (language) utterance.lang = language;
    utterance.onstart = () => events.emit('start');
    utterance.onend = () => events.emit('finish');
    // A failed utterance gets no end event, so this is what closes it for listeners.
    utterance.onerror = () => events.emit('cancel');
    synthesis.speak(utterance);
  },
  stop: () => globalThis.speechSynthesis?.cancel(),
  subscribe: events.subscribe,
};
