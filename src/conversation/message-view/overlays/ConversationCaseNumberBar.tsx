/*
 * Puts a strip of fixed height around the case details, or draws nothing at all. Because the
 * checks come first, the details inside always get a real number and a true `showCaseNumber`. The
 * strip has the conversation's background colour and a thin line at its lower edge.
 */
import {ConversationCaseDetails} from '../../../home/conversations/ConversationCaseDetails';
import {useOrientation} from '../../../ui-foundation/contexts/orientation';
import {SafeAreaView, WIDER_SIDES} from '../../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../../ui-foundation/theme/colors';

/**
 * The landscape padding replaces the 17 of the bar and doesn't add to it: a spacing of 20 gives
 * 32.
 */
const styles = StyleSheet.generate(({colors, on, styles: {chatConversation, homeScreen}}) => {
  return {
    bar: {
      width: '100%',
      height: 36,
      justifyContent: 'center',
      paddingLeft: 17,
      backgroundColor: chatConversation.body.backgroundColor,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: withOpacity(on.conversation(colors.black), 0.2),
    },
    inLandscape: {paddingLeft: 12 + homeScreen.landscapeContainer.horizontalSpacing},
  };
});

interface ConversationCaseNumberBarProps {
  conversationCaseNumber?: number;
  isConversationClosed?: boolean;
  showCaseNumber: boolean;
  conversationTagsEnabled: boolean;
  isVisible?: boolean;
}

/** The number under which the brand keeps the conversation, below the header. */
export function ConversationCaseNumberBar({
  conversationCaseNumber,
  isConversationClosed = false,
  showCaseNumber,
  conversationTagsEnabled,
  isVisible = true,
}: ConversationCaseNumberBarProps) {
  const {isLandscape} = useOrientation();
  // This has to stay below the hook, which must run on each render. The test for the type lets a
  // case number 0 through, which a test for truth would hide.
  if (!isVisible || !showCaseNumber || typeof conversationCaseNumber !== 'number') return null;
  return (
    <SafeAreaView edges={WIDER_SIDES} style={[styles.bar, isLandscape && styles.inLandscape]}>
      <ConversationCaseDetails
        conversationCaseNumber={conversationCaseNumber}
        isConversationClosed={isConversationClosed}
        showCaseNumber={showCaseNumber}
        conversationTagsEnabled={conversationTagsEnabled}
        isConversationCaseNumberTextHeading
      />
    </SafeAreaView>
  );
}
