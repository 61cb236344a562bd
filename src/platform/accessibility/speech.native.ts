/*
 * Speaks text through the optional expo-speech package and turns its callbacks into start, finish
 * and cancel events. Without the package the text goes to leaveToScreenReader, which is handed the
 * same emitter, so subscribers need only one place to listen.
 */
import {createListeners} from '../listeners';
import type {Speech, SpeechEvent} from '../services';
import {leaveToScreenReader} from './leaveToScreenReader';

interface SpeechPackage {
  speak(
    text: string,
    options: {
      language?: string;
      onStart?: () => void;
      onDone?: () => void;
      onStopped?: () => void;
      onError?: () => void;
    },
  ): void;
  stop(): Promise<void>;
}

const events = createListeners<SpeechEvent>();

function loadPackage(): SpeechPackage | undefined {
  try {
    return require('expo-speech');
  } catch {
    return undefined;
  }
}

export const speech: Speech = {
  speak(text, {language} = {}) {
    if (!text) return;
    const voice = loadPackage();
    if (!voice) {
      leaveToScreenReader(text, events.emit);
      return;
    }
    voice.speak(text, {
      language,
      onStart: () => events.emit('start'),
      onDone: () => events.emit('finish'),
      onStopped: () => events.emit('cancel'),
      // An error is reported as a cancel, so subscribers can't tell it from a stop.
      onError: () => events.emit('cancel'),
    });
  },
  stop: () => void loadPackage()?.stop(),
  subscribe: events.subscribe,
};
