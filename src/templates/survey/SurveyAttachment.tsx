import {memo, useEffect} from 'react';
import type {MessageId, TemplateButton} from '../../core/records';
import {screenReader} from '../../platform/accessibility/screenReader';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {navigationService} from '../../shell/navigation/navigationService';
import {ANIMATION_TIMEOUT} from '../../shell/navigation/sceneNames';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {usePrevious} from '../../ui-foundation/contexts/hooks';
import {useIsSceneFocused} from '../../ui-foundation/contexts/NavigationContext';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {CardTemplate} from '../card/CardTemplate';
import {type CardFields, toText} from '../card/cardFields';
import {SummaryTemplate} from '../summary/SummaryTemplate';

interface SurveyFields extends Omit<CardFields, 'buttons' | 'otherConfigs'> {
  surveyButton?: TemplateButton;
  /** Stands in the place of the survey button afterwards. */
  postSubmit?: TemplateButton;
  postSubmitTitle?: string;
  postSubmitImageUrl?: string;
  otherConfigs?: {postSubmitHideImage?: boolean};
  autoOpen?: boolean;
  opened?: boolean;
}

/** Surveys that have opened by themselves. The server hears of it, but may not have understood. */
const openedByThemselves = new Set<MessageId | undefined>();

/** A survey of the brand: a card with the button that opens it, and a word of thanks afterwards. */
export const SurveyAttachment = memo(function SurveyAttachment({
  attachment: survey,
  onAction,
  conversationId,
  messageId,
  disabled,
}: InteractiveTemplateProps<SurveyFields>) {
  const {surveyButton, postSubmit, submitted, showSubmittedContent} = survey;
  const {formatMessage} = useIntl();

  const open = () => surveyButton?.id && onAction({type: surveyButton.id, payload: {}});

  const isSeen = useIsSceneFocused();
  const isDue = survey.autoOpen === true && !survey.opened && !submitted && !disabled && isSeen;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it opens when it is due, whatever else changes
  useEffect(() => {
    if (!isDue || openedByThemselves.has(messageId)) return;
    // Of two that come at once, the second waits until the first has left the screen.
    const timer = setTimeout(() => {
      if (!conversationId || !navigationService.isOnTop(conversationId)) return;
      openedByThemselves.add(messageId);
      open();
    }, ANIMATION_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isDue, messageId]);

  const wasSubmitted = usePrevious(submitted);
  useEffect(() => {
    if (wasSubmitted === false && submitted) {
      screenReader.announce(formatMessage(A11Y_MESSAGES.a11y_surveyFormSubmitted));
    }
  }, [wasSubmitted, submitted, formatMessage]);

  if (submitted && !showSubmittedContent) {
    return (
      <SummaryTemplate
        title={survey.postSubmitTitle}
        image={toText(survey.postSubmitImageUrl)}
        hideImage={survey.otherConfigs?.postSubmitHideImage === true}
      />
    );
  }
  const button = submitted ? postSubmit : surveyButton;
  return (
    <CardTemplate
      card={{
        ...survey,
        otherConfigs: undefined,
        buttons: button && [button],
        clickedButtonId: postSubmit?.id,
      }}
      disabled={disabled}
      handleButtonClick={({data}) => data?.buttonId && open()}
    />
  );
});
