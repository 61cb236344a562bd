import {injectValue} from '../../ui-foundation/contexts/injectValue';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const NARROWEST = 150;
const SHARE_OF_WINDOW = 0.7;
const SHARE_OF_SINGLE_FILE = 0.6;

const variables = StyleSheet.generateVariables(({styles}) => {
  const {paddingLeft = 0, paddingRight = 0} = styles.chatConversation.body;
  return {sidePaddings: paddingLeft + paddingRight};
});

const bubbleWidth = (room: number): number => Math.max(room - variables.sidePaddings, NARROWEST);

/** The widest that a bubble may be in the window as it is now. */
export function useChatMessageMaxWidth(): number {
  const {dimensions} = useOrientation();
  return bubbleWidth(SHARE_OF_WINDOW * dimensions.width);
}

export const withChatMessageMaxWidth = injectValue('chatMessageMaxWidth', useChatMessageMaxWidth);

/** How wide templates and files are. They keep their width when the device turns. */
export function useMediaAttachmentWidth({mediaCount}: {mediaCount?: number} = {}): number {
  const {width, height} = useOrientation().dimensions;
  const share = mediaCount === 1 ? SHARE_OF_SINGLE_FILE : SHARE_OF_WINDOW;
  return bubbleWidth(share * Math.min(width, height));
}
