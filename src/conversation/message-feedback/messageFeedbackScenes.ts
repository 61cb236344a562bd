import type {SceneConfig} from '../../shell/navigation/stack';
import {MESSAGE_FEEDBACK_SCENES} from './feedbackTypes';
import {MessageFeedbackScreen} from './MessageFeedbackScreen';

const scenes: SceneConfig = {
  MessageFeedback: {key: MESSAGE_FEEDBACK_SCENES.MessageFeedback, component: MessageFeedbackScreen},
};

/** What a dislike may lead to, for the sheet in which it is chosen. Always the same record. */
export const getMessageFeedbackScenes = (): SceneConfig => scenes;
