/*
 * Shows a conversation's case number, or a plain tag for an open conversation where numbers are
 * not shown. `showCaseNumber` picks between the two forms, and `conversationTagsEnabled` adds a
 * status light to the first and is required for the second. Nothing is drawn when the chosen form
 * has nothing to say.
 */
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const messages = defineMessages({activeCase: 'Active'});

/**
 * Shape and colour are kept apart: `light` and `dot` give the shape, and an open or closed style
 * laid over each gives the colour. `heading` is likewise laid over `number` and replaces its text
 * style and colour.
 */
const styles = StyleSheet.generate(({colors, on, textTypes, styles: {caseDetails}}) => {
  return {
    details: {flexDirection: 'row', alignItems: 'center'},
    light: {...caseDetails.caseStatusIndicatorContainer},
    dot: {...caseDetails.caseStatusIndicator},
    openLight: {backgroundColor: caseDetails.caseStatusIndicatorContainerActiveColor},
    openDot: {backgroundColor: caseDetails.caseStatusIndicatorActiveColor},
    closedLight: {backgroundColor: caseDetails.caseStatusIndicatorContainerInActiveColor},
    closedDot: {backgroundColor: caseDetails.caseStatusIndicatorInActiveColor},
    tag: {...caseDetails.activeConversationTag},
    tagText: {...caseDetails.activeConversationTagText},
    number: {...textTypes.caption_S_bold, color: on.card(colors.anchor), paddingStart: 4},
    heading: {...textTypes.caption_L_bold, color: on.conversation(colors.textPrimary)},
  };
});

interface ConversationCaseDetailsProps {
  conversationCaseNumber?: number;
  showCaseNumber?: boolean;
  isConversationClosed?: boolean;
  conversationTagsEnabled?: boolean;
  /** Larger, for the bar above a conversation. */
  isConversationCaseNumberTextHeading?: boolean;
}

/**
 * A dot within a larger light, both coloured by the state. Only the dot's test id tells open from
 * closed; the outer one is the same for both.
 */
function StatusLight({isClosed}: {isClosed: boolean}) {
  return (
    <View
      testID={testConstants.caseStatusIcon}
      style={[styles.light, isClosed ? styles.closedLight : styles.openLight]}
    >
      <View
        testID={isClosed ? testConstants.caseStatusIconInactive : testConstants.caseStatusIconActive}
        style={[styles.dot, isClosed ? styles.closedDot : styles.openDot]}
      />
    </View>
  );
}

/** The number under which the brand keeps a conversation, and whether it is still open. */
export function ConversationCaseDetails({
  conversationCaseNumber: caseNumber,
  showCaseNumber = false,
  isConversationClosed = false,
  conversationTagsEnabled = false,
  isConversationCaseNumberTextHeading = false,
}: ConversationCaseDetailsProps) {
  const {formatMessage} = useIntl();

  if (!showCaseNumber) {
    // The tag says 'Active' and has no closed form, so a closed conversation shows nothing here.
    if (!conversationTagsEnabled || isConversationClosed) return null;
    return (
      <View style={styles.tag}>
        <Accessibility.Text numberOfLines={1} style={styles.tagText}>
          {formatMessage(messages.activeCase)}
        </Accessibility.Text>
      </View>
    );
  }
  // With numbers switched on but none known, the light is left out as well, and the tag does not
  // step in. The check is on the type, not on truthiness, so case 0 is drawn as '#0'.
  if (typeof caseNumber !== 'number') return null;
  // This is what the eye sees, such as '#42'. A screen reader gets a translated label with the
  // bare number 42 instead.
  const number = `#${caseNumber}`;
  return (
    <View style={styles.details}>
      {conversationTagsEnabled && <StatusLight isClosed={isConversationClosed} />}
      <Accessibility.Text
        id={testConstants.caseNumber}
        numberOfLines={1}
        accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_caseNumber, {caseNumber})}}
        style={[styles.number, isConversationCaseNumberTextHeading && styles.heading]}
      >
        {number}
      </Accessibility.Text>
    </View>
  );
}
