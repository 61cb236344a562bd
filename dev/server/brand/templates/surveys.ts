/*
 * Makes the messages that lead to a survey page: surveys of their own, and cards or pills whose
 * buttons open one. `surveyButton` builds the address from the world's origin, and a word in its
 * query tells the page how to behave, so a variant is chosen by that word or by the extra fields
 * spread over the defaults.
 */
import {type MakePayload, type MakingContext, picture, templatePayload} from './making';

/**
 * An empty `happening` leaves the query out altogether: '' gives /pages/survey, while 'twice'
 * gives /pages/survey?happening=twice. The word goes in as it stands, so it has to be fit for a
 * query.
 */
const surveyButton = ({world}: MakingContext, id: string, title: string, happening = '') => ({
  id,
  title,
  type: 'SURVEY_POST_BACK',
  surveyUrl: `${world.origin}/pages/survey${happening && `?happening=${happening}`}`,
});

/** The page of a survey, and what happens on it: see `pageRoutes`. */
const survey =
  (title: string, happening: string, more: object = {}): MakePayload =>
  context =>
    templatePayload('SURVEY', {
      title,
      description: 'Five questions about your last order.',
      surveyButton: surveyButton(context, 'open-survey', 'Start', happening),
      submitted: false,
      postSubmitTitle: 'Thank you, that helps us a lot',
      ...more,
    });

/**
 * An entry that needs a picture takes the context first, builds its maker with the finished
 * addresses and calls that at once with the same context.
 */
export const surveys: Record<string, MakePayload> = {
  survey: survey('Two minutes for us?', ''),
  'survey that opens itself': survey('How was it?', '', {autoOpen: true}),
  'survey with a second button': survey('Did it arrive well?', '', {
    showSubmittedContent: true,
    postSubmit: {id: 'survey-done', title: 'Answered', type: 'POST_BACK'},
  }),
  'survey with a picture': context =>
    survey('How do you like the lamp?', '', {
      previewImageUrl: picture(context, 'lamp.png'),
      postSubmitImageUrl: picture(context, 'voucher.png'),
    })(context),
  'survey that fails': survey('This one gets lost', 'fails'),
  'survey that reports twice': survey('This one is in a hurry', 'twice'),
  'card with surveys': context =>
    templatePayload('CARD', {
      title: 'Tell us what you think',
      buttons: [
        surveyButton(context, 'about-lamp', 'About the lamp'),
        surveyButton(context, 'about-shop', 'About the shop'),
      ],
    }),
  'choice with a survey': context =>
    templatePayload('QUICK_SELECT_PILLS', {buttons: [surveyButton(context, 'about-lamp', 'About the lamp')]}),
  'survey with an advertisement': survey('This one brings a stranger', 'stranger'),
};
