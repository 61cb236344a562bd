/*
 * Holds the reader's answer on an article, sends it to the service, and derives from it what the
 * screen offers next. A press stores the answer first and then sends it without waiting. The new
 * state decides whether help and agent pictures appear, and once that is drawn the caller's
 * onSubmitFeedback runs, so it can scroll to what is new.
 */
import {useState} from 'react';
import {useSelector} from 'react-redux';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {ConversationId} from '../../core/records';
import {to} from '../../core/utils/to';
import {useGetHomeScreenCards} from '../../home/cards/homeCards';
import {getAgentProfileImages} from '../../home/start/agentPictures';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import type {RootState} from '../../state/rootState';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import type {PressRecord} from '../../ui-foundation/kit/accessible/types';
import type {ImageSource} from '../../ui-foundation/kit/images/NetworkImage';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {knowledgeBaseApi} from '../service/knowledgeBaseApi';

interface ArticleFeedbackOptions {
  articleId: string;
  /** The conversation that the article was opened from. */
  conversationId?: ConversationId;
  /** Called once the screen shows what a new answer leads to. */
  onSubmitFeedback?: () => void;
}

/** What the user thinks of the article, and whether somebody else could help. */
export function useArticleFeedback({articleId, conversationId, onSubmitFeedback}: ArticleFeedbackOptions) {
  // Has three states: undefined until there is an answer, then true or false.
  const [userFeedback, setUserFeedback] = useState<boolean>();
  // Depends on the answer alone, so giving the same answer again does not call back a second time.
  useUpdateEffect(() => onSubmitFeedback?.(), [userFeedback]);

  const conversation = useSelector((state: RootState) => getChatConversationById(state, conversationId));
  const otherConfigs = useOtherConfigs();
  const {agents} = useGetHomeScreenCards().conversationCard;
  const images = useThemedMediaUrl()(agents, 'images') as unknown as (ImageSource | string)[] | undefined;
  const icons = CustomizationConfig.getIcons(otherConfigs);

  // Compares with false because undefined, no answer yet, must not offer help. A reader who came
  // from a conversation already has one, and the configuration can rule out new ones.
  const shouldShowHelp =
    userFeedback === false &&
    !conversationId &&
    !CustomizationConfig.getDisableManualNewConversation(otherConfigs);
  // A conversation that is not found counts as active, and pictures never appear without the help
  // they belong to.
  return {
    userFeedback,
    isChatInactive: Boolean(conversation?.closed || conversation?.deleted),
    shouldShowHelp,
    shouldShowImages: Boolean(agents?.shouldShow) && shouldShowHelp,
    images: getAgentProfileImages(images),
    /** The user is thanked also when it does not arrive. */
    onSubmitFeedback: ({data: helpFul}: PressRecord<boolean>) => {
      setUserFeedback(helpFul);
      // The result is dropped on purpose: nothing on the screen depends on it. A repeated press is
      // sent again.
      void to(knowledgeBaseApi.submitKnowledgeBaseFeedback({articleId, helpFul}));
    },
    // Looks at own keys only, so an inherited name such as toString does not pass for an icon. A
    // key with an empty value counts as not configured.
    hasConfiguredIcon: (key: string) => Boolean(icons && Object.hasOwn(icons, key) && icons[key]),
  };
}
