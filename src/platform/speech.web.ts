import {createListeners} from './listeners';
import type {Speech, SpeechEvent} from './services';

const events = createListeners<SpeechEvent>();

export const speech: Speech = {
  speak(text, {language} = {}) {
    const synthesis = globalThis.speechSynthesis;
    if (!synthesis || !text) return;
    const utterance = new SpeechSynthesisUtterance(text);
    if (language) utterance.lang = language;
    utterance.onstart = () => events.emit('start');
    utterance.onend = () => events.emit('finish');
    utterance.onerror = () => events.emit('cancel');
    synthesis.speak(utterance);
  },
  stop: () => globalThis.speechSynthesis?.cancel(),
  subscribe: events.subscribe,
};
