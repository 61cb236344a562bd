import type {Attachment, LooseRecord, TemplateButton} from '../../core/records';
import {safelyParseJSON} from '../../core/utils/json';
import {isPlainRecord} from '../../core/utils/objects';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import type {AnswerableType} from '../messages/attachmentKinds';
import {ownValue} from '../ownValue';
import type {TemplatePostback} from './postbackOptions';

/** What a press gives: the pressed button, and what the user entered or chose. */
interface PressedAnswer {
  attachment: Attachment;
  button: TemplateButton | undefined;
  values: LooseRecord;
  postback: TemplatePostback;
}

type MakeParams = (answer: PressedAnswer) => LooseRecord;

/** How one type of template is answered. */
interface TemplateAnswer {
  /** The button that an action id names. */
  findButton: (attachment: Attachment, actionId: string | undefined) => TemplateButton | undefined;
  /** What goes along with each type of postback; any other has the common params alone. */
  postbacks?: Readonly<Record<string, MakeParams>>;
  /** What the answer changes in the template itself; nothing when it stays as it is. */
  change?: (attachment: Attachment, params: LooseRecord) => LooseRecord | undefined;
  /** From an answer that was sent, what `change` needs. */
  readParams?: (reply: Attachment) => LooseRecord;
}

type FindButton = TemplateAnswer['findButton'];

const submitButton: FindButton = attachment => attachment.submit;
const findButtonInCard: FindButton = (card, actionId) => card.buttons?.find(({id}) => id === actionId);
const clientOnlyButton: FindButton = () => ({id: '', title: '', type: 'CLIENT_ONLY'});

function findButtonInCarousel(cards: readonly Attachment[] = [], actionId: string | undefined) {
  for (const card of cards) {
    const button = findButtonInCard(card, actionId);
    if (button) return button;
  }
  return undefined;
}

const buttonOfCards: FindButton = ({cardAttachmentList}, actionId) =>
  findButtonInCarousel(cardAttachmentList, actionId);

const ownOrCardsButton: FindButton = (attachment, actionId) =>
  findButtonInCard(attachment, actionId) ?? buttonOfCards(attachment, actionId);

const textParams: MakeParams = ({button}) => ({text: button?.postbackTitle ?? button?.title ?? ''});

const coBrowseParams: MakeParams = answer => ({
  ...textParams(answer),
  pageUrl: answer.postback.appContext?.pageUrl,
  pageTitle: answer.postback.appContext?.pageTitle,
});

/** Choices, which look the same before and after an answer. */
const choice: TemplateAnswer = {
  findButton: findButtonInCard,
  postbacks: {
    TEXT_POST_BACK: textParams,
    START_VIDEO_CALL: textParams,
    ACCEPT_CO_BROWSE: coBrowseParams,
    DENY_CO_BROWSE: coBrowseParams,
    ATTACH_MEDIA_POST_BACK: ({values}) => values,
  },
};

const card: TemplateAnswer = {
  ...choice,
  change: ({reSubmittable, showSubmittedContent}, {buttonId}) =>
    reSubmittable ? undefined : {submitted: true, ...(showSubmittedContent && {clickedButtonId: buttonId})},
  readParams: ({buttonId}) => ({buttonId}),
};

const carousel: TemplateAnswer = {...card, findButton: buttonOfCards};

const form: TemplateAnswer = {
  findButton: submitButton,
  change: ({showSubmittedContent}, {filledForm}) => ({
    submitted: true,
    ...(showSubmittedContent && {filledForm}),
  }),
  readParams: ({filledForm}) => ({filledForm}),
};

const formParams: MakeParams = ({attachment, postback}) => ({
  formId: attachment.form?.formId,
  formFields: attachment.form?.fields,
  formValues: postback.values,
  submit: attachment.postSubmit ?? attachment.submit,
  showSubmittedContent: attachment.showSubmittedContent,
  additional: postback.additional,
});

/** Markup goes from each text by itself: in the JSON around them a "<" or a quotation mark would take more along. */
function cleanMaskedData(maskedData: unknown): string {
  const clean = (text: unknown) => toPlainText(text).trim();
  const summary = safelyParseJSON<unknown>(String(maskedData), null);
  if (!isPlainRecord(summary)) return clean(maskedData);
  return JSON.stringify(summary, (_, value) => (typeof value === 'string' ? clean(value) : value));
}

const answers: Readonly<Record<AnswerableType, TemplateAnswer>> = {
  CARD: card,
  CO_BROWSE_INVITE: card,
  CAROUSEL: carousel,
  RICH_TEXT_CAROUSEL: carousel,
  QUICK_SELECT_CARD: choice,
  QUICK_SELECT_PILLS: choice,
  PERSISTENT_MENU: choice,
  INFO_CARD: {findButton: findButtonInCard},
  PRODUCT_CARD: {findButton: findButtonInCard},
  PRODUCT_SHOWCASE_CARD: {findButton: findButtonInCard},
  PRODUCT_BANNER: {findButton: ownOrCardsButton},
  PRODUCT_LIST: {findButton: ownOrCardsButton},
  VIDEO_CHAT: {findButton: clientOnlyButton},

  CONTACT_DETAILS_FORM: {...form, postbacks: {CONTACT_DETAILS_POST_BACK: formParams}},
  FORM: {...form, postbacks: {FORM_POST_BACK: formParams}},
  SECURE_FORM: {
    ...form,
    postbacks: {
      SECURE_FORM_POST_BACK: ({values}) => ({
        formData: cleanMaskedData(values.maskedData),
        formId: values.secureFormId,
      }),
    },
  },
  APPOINTMENT: {
    findButton: clientOnlyButton,
    postbacks: {
      APPOINTMENT_POST_BACK: ({values}) => ({
        selectedSlot: values.selectedSlot,
        slots: values.slots,
        selectedDate: values.selectedDate,
        slotDisplayText: values.displayText,
      }),
    },
    change: (_, {selectedDate, selectedSlot}) => ({selectedDate, selectedSlot, submitted: true}),
    readParams: ({selectedDate, selectedSlot}) => ({selectedDate, selectedSlot}),
  },
  FEEDBACK_FORM: {
    findButton: submitButton,
    postbacks: {
      FEEDBACK_POST_BACK: ({attachment, values}) => ({
        feedbackRating: values.feedbackRating,
        feedbackComment: values.feedbackComment,
        feedbackType: attachment.feedbackType,
      }),
    },
    // The thanks come with the server's own update.
    change: (_, rating) => rating,
    readParams: ({feedbackRating, feedbackComment}) => ({feedbackRating, feedbackComment}),
  },
  SURVEY: {
    // Whatever it says of itself, it can do nothing else.
    findButton: ({surveyButton}) => surveyButton && {...surveyButton, type: 'SURVEY_POST_BACK'},
    change: (survey, {opened, submitted}) => ({
      opened: Boolean(opened),
      submitted: Boolean(submitted || survey.submitted),
    }),
    readParams: ({reSubmittable}) => ({submitted: !reSubmittable, opened: true}),
  },
  PROGRESS_BAR: {findButton: ({action}) => ({id: '', title: '', type: 'EXTERNAL', params: action})},
};

/** Nothing for a type that can't be answered. */
export const getTemplateAnswer = (type: string | undefined): TemplateAnswer | undefined =>
  ownValue<TemplateAnswer>(answers, type);
