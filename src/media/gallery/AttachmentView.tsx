import {LayoutTypes} from '../mediaTypes';
import {CarousalView} from './CarousalView';
import {CollageView} from './CollageView';
import type {MediaLayoutProps} from './mediaLayout';
import {SnapCarousel} from './SnapCarousel';

const layouts = {
  [LayoutTypes.COLLAGE]: CollageView,
  [LayoutTypes.CAROUSEL]: CarousalView,
  [LayoutTypes.SNAP_CAROUSEL]: SnapCarousel,
};

/** The files of a message, laid out as a collage, as thumbnails or as pages. */
export function AttachmentView({
  layoutType,
  ...files
}: MediaLayoutProps & {layoutType: keyof typeof layouts}) {
  const Layout = layouts[layoutType];
  return <Layout {...files} />;
}
