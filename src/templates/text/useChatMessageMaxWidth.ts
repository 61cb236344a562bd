/*
 * Works out the greatest bubble width from the current window width and the side paddings of the
 * conversation in the theme.
 */
import {injectValue} from '../../ui-foundation/contexts/injectValue';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';

const NARROWEST = 150;
const SHARE_OF_WINDOW = 0.7;

const variables = StyleSheet.generateVariables(({styles}) => {
  const {paddingLeft = 0, paddingRight = 0} = styles.chatConversation.body;
  return {sidePaddings: paddingLeft + paddingRight};
});

/** The widest that a bubble may be in the window as it is now. */
export function useChatMessageMaxWidth(): number {
  const {dimensions} = useOrientation();
  // With paddings of 20 in all, a window of 400 gives 280 - 20 = 260, while one of 200 gives 120
  // and is raised to 150.
  return Math.max(SHARE_OF_WINDOW * dimensions.width - variables.sidePaddings, NARROWEST);
}

export const withChatMessageMaxWidth = injectValue('chatMessageMaxWidth', useChatMessageMaxWidth);
