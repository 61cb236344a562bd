/*
 * Defines the text for a picture that could not be loaded.
 */
import {defineMessages} from '../../intl/formatMessage';

export const IMAGE_MESSAGES = defineMessages({imageLoadError: 'Oops! I could not load the image'});
