import type {NativeScrollEvent, ScrollViewProps, ViewStyle} from 'react-native';
import {layoutDirection} from '../../../platform/screen/layoutDirection';
import type {SnapGeometry} from './snapGeometry';

/** The browser itself brings the row to rest at its items: react-native-web lets these styles through. */
export const snapProps = ({restingInset}: SnapGeometry, _index: number): ScrollViewProps => ({
  style: {
    scrollSnapType: 'x mandatory',
    scrollPaddingInlineStart: restingInset,
    // A swipe past the end would leave the page.
    overscrollBehaviorX: 'contain',
  } as ViewStyle,
});

export const snappedItemStyle = {scrollSnapAlign: 'start', scrollSnapStop: 'always'} as ViewStyle;

/** How far the row has been scrolled from where lines begin. */
export const readOffset = ({contentOffset}: NativeScrollEvent): number => Math.abs(contentOffset.x);

/** The position to hand to `scrollTo`. From right to left a browser counts below zero. */
export const toScrollPosition = (offset: number, _geometry: SnapGeometry): number =>
  layoutDirection.isRTLNow() ? -offset : offset;
