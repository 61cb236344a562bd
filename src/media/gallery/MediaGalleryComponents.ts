import {LayoutTypes, MediaTypes, ViewModes} from '../mediaTypes';
import {AttachmentView} from './AttachmentView';
import {CarousalView} from './CarousalView';
import {CollageView} from './CollageView';
import {MediaGallery} from './MediaGallery';
import {MediaView} from './MediaView';
import {SnapCarousel} from './SnapCarousel';

/** Everything that shows files, and the tables that it is told by how. */
export const MediaGalleryComponents = {
  AttachmentView,
  SnapCarousel,
  CollageView,
  CarousalView,
  MediaGallery,
  MediaView,
  MediaTypes,
  LayoutTypes,
  ViewModes,
};
