/*
 * Speaks text with the browser's speech synthesis and passes its progress on to shared listeners.
 */
import {createListeners} from '../listeners';
import type {Speech, SpeechEvent} from '../services';
import {leaveToScreenReader} from './leaveToScreenReader';

const events = createListeners<SpeechEvent>();

export const speech: Speech = {
  speak(text, {language} = {}) {
    if (!text) return;
    const synthesis = globalThis.speechSynthesis;
    // Covers both a browser without the API and one whose list of voices is empty at this moment.
    if (!synthesis?.getVoices().length) {
      leaveToScreenReader(text, events.emit);
      return;
    }
    const utterance = new SpeechSynthesisUtterance(text);
    if (language) utterance.lang = language;
    utterance.onstart = () => events.emit('start');
    utterance.onend = () => events.emit('finish');
    // By the standard, a cancelled utterance ends with an error event, so stop() is reported here
    // too.
    utterance.onerror = () => events.emit('cancel');
    synthesis.speak(utterance);
  },
  stop: () => globalThis.speechSynthesis?.cancel(),
  subscribe: events.subscribe,
};
