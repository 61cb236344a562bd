/*
 * Draws the profile image of a participant, centred over the whole tile, in one of four sizes. The
 * size follows from two things, whether the tile is large and whether the call view is expanded,
 * and the image and its initials change together.
 */
import {Animated} from 'react-native';
import {ThemedProfileImage} from '../../ui-foundation/kit/images/ThemedProfileImage';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {ParticipantInfo} from '../service/callInfo';
import type {Shapes} from './useShapes';

interface CallAvatarProps {
  name?: string;
  participant?: ParticipantInfo;
  isLarge: boolean;
  draggableViewState: DraggableViewState;
  shapes: Shapes;
}

/**
 * Half the side as radius turns the square into a circle: circle(50) is 50 by 50 with a radius of
 * 25.
 */
const circle = (size: number) => ({width: size, height: size, borderRadius: size / 2});

const styles = StyleSheet.generate(({textTypes}) => ({
  area: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  large: circle(100),
  largeInitial: {fontSize: 40, lineHeight: 50.8},
  small: circle(50),
  smallInitial: textTypes.body_XL_light,
  minimisedLarge: circle(40),
  minimisedLargeInitial: textTypes.body_L_light,
  minimisedSmall: circle(14),
  minimisedSmallInitial: {fontSize: 6, lineHeight: 6.6},
}));

/**
 * Picks image and initials as a pair, so that the letters fit the circle. A small tile has a
 * circle of 50 in the expanded view and one of 14, with letters of size 6, when minimised.
 */
function useTileAvatarStyle({isLarge, draggableViewState}: CallAvatarProps) {
  if (draggableViewState === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW)
    return isLarge
      ? {style: styles.large, initialsTextStyle: styles.largeInitial}
      : {style: styles.small, initialsTextStyle: styles.smallInitial};
  // Every state other than the expanded one ends here and gets the minimised sizes.
  return isLarge
    ? {style: styles.minimisedLarge, initialsTextStyle: styles.minimisedLargeInitial}
    : {style: styles.minimisedSmall, initialsTextStyle: styles.minimisedSmallInitial};
}

/** Stands for somebody who sends no picture. */
export function CallAvatar(props: CallAvatarProps) {
  const {name, participant, shapes} = props;
  const avatarStyle = useTileAvatarStyle(props);
  // ownSize comes last in the style list, so its values win over those of the area.
  return (
    <Animated.View style={[styles.area, shapes.ownSize]}>
      <ThemedProfileImage
        profileInfo={{name}}
        resource={participant}
        mediaId="imageUrl"
        resizeMode="stretch"
        {...avatarStyle}
      />
    </Animated.View>
  );
}
