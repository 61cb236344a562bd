/*
 * Turns React Native's keyboard events into the phases of the service. `subscribe` is built on
 * `subscribePhases` and hears just one showing and one hiding phase, so each change reaches it
 * once.
 */
import {Keyboard, type KeyboardEventName, TextInput} from 'react-native';
import {platform} from '../platform';
import type {KeyboardPhase, KeyboardService} from '../services';

const eventNames: Record<KeyboardPhase, KeyboardEventName> = {
  willShow: 'keyboardWillShow',
  didShow: 'keyboardDidShow',
  willHide: 'keyboardWillHide',
  didHide: 'keyboardDidHide',
};
const phases = Object.keys(eventNames) as KeyboardPhase[];
/**
 * Android sends no "will" events, so there the "did" pair has to serve.
 */
const [showing, hiding]: KeyboardPhase[] = platform.isIOS ? ['willShow', 'willHide'] : ['didShow', 'didHide'];

export const keyboard: KeyboardService = {
  subscribe: listener =>
    keyboard.subscribePhases((phase, height) => {
      if (phase === showing) listener(true, height);
      if (phase === hiding) listener(false, 0);
    }),
  subscribePhases(listener) {
    // An event without coordinates counts as height 0.
    const subscriptions = phases.map(phase =>
      Keyboard.addListener(eventNames[phase], event => listener(phase, event?.endCoordinates?.height ?? 0)),
    );
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  },
  dismiss: () => Keyboard.dismiss(),
  focusedField: () => TextInput.State.currentlyFocusedInput() ?? undefined,
  isOnScreen: () => true,
};
