import {namesOf} from '../../core/utils/names';

/** Every screen that can be opened by name. */
export const SCENE_NAMES = namesOf(
  'Home',
  'NewConversationView',
  'ConversationListView',
  'ExistingConversationView',
  'ChatConversationContainer',
  'SurveyPage',
  'MediaPreview',
  'GuidedWorkflowPage',
  'EntitiesListView',
  'KnowledgeBase',
  'KBArticle',
  'ModalStackNavigator',
  'LocationPicker',
);

export type SceneName = keyof typeof SCENE_NAMES;

/** Whether a scene fills the messenger or rises as a sheet over the scenes below. */
export const PRESENTATION_TYPES = namesOf('BOTTOM_SHEET', 'FULL_PAGE');

/** How a full page comes in; any other value slides horizontally. */
export const TRANSITION_TYPES = namesOf('VERTICAL', 'HORIZONTAL', 'FADE');

/** Milliseconds that a scene takes to come or go. */
export const ANIMATION_TIMEOUT = 300;
