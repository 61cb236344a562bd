import {DotsLoader} from '../../ui-foundation/kit/motion/DotsLoader';
import {ChatLoadingView} from './ChatLoadingView';
import {Emoji} from './Emoji';
import {HomeLoadingView} from './HomeLoadingView';
import {InitialLoadingView} from './InitialLoadingView';
import {InternetErrorToast} from './InternetErrorToast';
import {MessagesLoadingView} from './MessagesLoadingView';

/** What stands on the screens until their content is there. */
export const LOADING_COMPONENTS = {
  DotsLoader,
  HomeLoadingView,
  Emoji,
  InternetErrorToast,
  ChatLoadingView,
  MessagesLoadingView,
  InitialLoadingView,
};
