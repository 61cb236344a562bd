/*
 * Offers a button that has a message read aloud and shows the state of the recording by its
 * colour, its icon and its label. TextToSpeechButton decides whether a message gets the button at
 * all, and TextToSpeechPlayButton draws it and passes presses on to useTextToSpeech. That state
 * comes from a shared context and counts only for the message that is active there, so the other
 * buttons keep their initial look.
 */
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {ChatMessage} from '../../core/records';
import type {AudioState} from '../../media/audio/types';
import {videoPlayerProvider} from '../../platform/providers/videoPlayer';
import {isIncomingMessage} from '../../state/messages/predicates';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useMessageTransition} from '../../ui-foundation/contexts/MessageTransitionContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useAccessibilityContext} from '../../ui-foundation/kit/accessible/AccessibilityContext';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useTextToSpeech} from './useTextToSpeech';

interface TextToSpeechProps {
  chatMessage: ChatMessage;
  style?: StyleProp<ViewStyle>;
}

/**
 * Also fits the box below: 26 less twice the padding of 6 and twice the border of 1 leaves 12.
 */
const ICON_SIZE = 12;
/**
 * Widens the 26 wide box to a touch target of 42 without changing the layout.
 */
const TOUCH_AREA = 8;

/**
 * The theme's hover colour serves as the pressed colour. A theme without a secondary button leaves
 * both backgrounds undefined.
 */
const styles = StyleSheet.generate(({styles: {button}}) => {
  const {backgroundColor, ':hover': pressed} = button.standard.secondary ?? {};
  return {
    button: {alignSelf: 'flex-start', borderRadius: 4, backgroundColor},
    pressed: {backgroundColor: pressed?.backgroundColor},
    box: {
      width: 26,
      height: 26,
      padding: 6,
      borderWidth: 1,
      borderRadius: 4,
      alignItems: 'center',
      justifyContent: 'center',
    },
    icon: {height: ICON_SIZE, lineHeight: ICON_SIZE},
    badge: {position: 'absolute', top: -8, end: -8, zIndex: 1},
  };
});
const variables = StyleSheet.generateVariables(({colors, on}) => ({
  anchor: on.button(colors.anchor),
  primary: on.button(colors.primary),
  red: on.button(colors.red),
}));

/**
 * The states without a colour of their own, such as LOADING, fall to the anchor colour.
 */
const colorOf = (state: AudioState): string =>
  state === 'PLAYING' ? variables.primary : state === 'FAILED' ? variables.red : variables.anchor;

/** Has the message read aloud, and tells by its look how far that is. */
export const TextToSpeechPlayButton = memo(function TextToSpeechPlayButton({
  chatMessage,
  style,
}: TextToSpeechProps) {
  const {formatMessage} = useIntl();
  const {onTTS, audioState} = useTextToSpeech({chatMessage});
  const color = colorOf(audioState);
  // The label names what a press would do, so it says pause only while playing; a failed or
  // loading recording keeps the play label.
  const label =
    audioState === 'PLAYING' ? A11Y_MESSAGES.a11y_pauseAudioButton : A11Y_MESSAGES.a11y_playAudioButton;
  // The button is not disabled during LOADING; the hook ignores the press then. Its promise can be
  // dropped with void because onTTS handles a failed search for the recording itself and turns it
  // into the FAILED state.
  return (
    <View style={style}>
      <Accessibility.Pressable
        id="announceMessage"
        accessibilityConfig={{accessibilityLabel: formatMessage(label)}}
        hitSlop={TOUCH_AREA}
        onPress={() => void onTTS()}
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
      >
        <View style={[styles.box, {borderColor: color}]}>
          {audioState === 'LOADING' ? (
            <Loader size={ICON_SIZE} color={color} />
          ) : (
            <Icon name="solidvolume" size={ICON_SIZE} color={color} style={styles.icon} />
          )}
          {audioState === 'FAILED' && (
            <View style={styles.badge} testID="speechError">
              <Icon name={ICON_NAMES.ERROR} size={ICON_SIZE} color={variables.red} style={styles.icon} />
            </View>
          )}
        </View>
      </Accessibility.Pressable>
    </View>
  );
});

/** Messages with a text can be read aloud, and cards; pictures and other templates cannot. */
export function canConvertTextToSpeech({messagePayload}: ChatMessage): boolean {
  // A picture with a text passes because of the text, and a picture alone does not. A message with
  // neither text nor attachment passes too, even one without a payload.
  const {text, attachment} = messagePayload ?? {};
  return Boolean(text) || !attachment || attachment.type === 'CARD';
}

/** The speaker beside a message of an agent or a bot. Whoever has a screen reader needs none. */
export const TextToSpeechButton = memo(function TextToSpeechButton({
  chatMessage,
  isSentByUser,
  style,
}: TextToSpeechProps & {isSentByUser: boolean}) {
  const {isTransitionComplete} = useMessageTransition();
  const isScreenReaderEnabled = useAccessibilityContext()?.isScreenReaderEnabled;
  const speechProfileId = useApplicationConfig()?.speechProfileId;
  // The hooks stand above this, so they run in the same order whatever the conditions give. All
  // conditions must hold; without a speechProfileId, for example, no message gets a button.
  const isShown =
    isTransitionComplete &&
    !isSentByUser &&
    !isScreenReaderEnabled &&
    Boolean(speechProfileId) &&
    videoPlayerProvider.isComponentAvailable() &&
    !isIncomingMessage(chatMessage) &&
    canConvertTextToSpeech(chatMessage);
  // The play button is mounted only when it is shown, so hidden ones do not subscribe to the
  // speech context. When isShown is false, React renders nothing.
  return isShown && <TextToSpeechPlayButton chatMessage={chatMessage} style={style} />;
});
