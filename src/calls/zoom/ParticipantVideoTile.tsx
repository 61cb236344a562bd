/*
 * Draws the people in a call: one on the full screen, the others as a row of small tiles above.
 * Both kinds come from one memoised tile, and the presence of `onPress` decides which of the two
 * it is. Inside, the provider's video view and the avatar fill the same space, and call type and
 * camera state decide which is seen. `shapes` comes from the caller and makes up for the uneven
 * scaling of the minimised view.
 */
import {memo} from 'react';
import {Animated, View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useRunningCall} from '../host/runningCall';
import type {ParticipantMap} from '../setup/participantNames';
import {CallAvatar} from '../view/CallAvatar';
import {callControlMessages} from '../view/CallControls';
import type {Shapes} from '../view/useShapes';
import {useUserStatus} from './useUserStatus';
import {useZoomProvider, type VideoCallUser} from './zoomProvider';

interface TileProps {
  user: VideoCallUser | undefined;
  participantMap: ParticipantMap;
  draggableViewState: DraggableViewState;
  shapes: Shapes;
  /** A small tile; a press brings it to the full screen. */
  onPress?: (user: VideoCallUser) => void;
}

const styles = StyleSheet.generate(({colors, metrics}) => ({
  full: {...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: colors.videoBackgroundColor},
  small: {
    width: 100,
    height: 150,
    marginHorizontal: 4,
    borderWidth: 1,
    borderColor: colors.anchor,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.videoBackgroundColor,
  },
  nameBar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 2,
    paddingHorizontal: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  name: {flexShrink: 1, padding: 2, fontSize: 12, color: colors.white},
  // Beside the buttons in the other corner.
  row: {
    position: 'absolute',
    top: metrics.navBarTopPadding + 34,
    left: 16,
    right: 124,
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 8,
    pointerEvents: 'box-none',
  },
  minimisedRow: {...StyleSheet.absoluteFill, top: 22, left: 14, flexDirection: 'row'},
  // The small view has the same shape however the phone is held.
  minimised: {width: '25%', height: '21%'},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

/**
 * The participant map's name comes first, then the provider's `userName`, then an empty string.
 * For a `userName` of "u7" that the map knows as "Agent" this gives "Agent"; without an entry it
 * gives "u7". `??` passes over null and undefined alone, so an empty name in the map is kept.
 */
export const nameOf = (user: VideoCallUser | undefined, participantMap: ParticipantMap): string =>
  participantMap.get(user?.userName ?? '')?.name ?? user?.userName ?? '';

interface VideoTileA11yParams {
  userName: string;
  isMuted: boolean;
  isVideoOn: boolean;
  fullScreen: boolean;
}

/**
 * With `accessible` set, a screen reader takes the whole tile as one element. The label must
 * therefore carry the name, the microphone and the camera itself, since the name bar and the mute
 * icon inside are not read on their own.
 */
function useVideoTileA11y({userName, isMuted, isVideoOn, fullScreen}: VideoTileA11yParams) {
  const {formatMessage} = useIntl();
  const {audioOn, audioOff, cameraOn, cameraOff} = callControlMessages;
  const microphone = formatMessage(isMuted ? audioOff : audioOn);
  const camera = formatMessage(isVideoOn ? cameraOn : cameraOff);
  const {a11y_fullScreen, a11y_switchVideoTile} = A11Y_MESSAGES;
  return {
    accessible: true,
    accessibilityLabel: `${userName}, ${microphone}, ${camera}.`,
    accessibilityHint: formatMessage(fullScreen ? a11y_fullScreen : a11y_switchVideoTile),
  };
}

/** Somebody's picture, which needs no new drawing when anything else changes. */
const ZoomViewContainer = memo(function ZoomViewContainer({userId}: {userId: string}) {
  // `ZoomRoot` makes the provider once and keeps it, so reading it from the context here doesn't
  // undo what the memo saves.
  const {VideoView, videoAspect} = useZoomProvider();
  return <VideoView userId={userId} videoAspect={videoAspect} style={StyleSheet.absoluteFill} />;
});

/** One of those who take part: the picture, or who they are. */
const ParticipantVideoTile = memo(function ParticipantVideoTile(props: TileProps) {
  const {user, participantMap, draggableViewState, shapes, onPress} = props;
  const {isVideoCall} = useRunningCall();
  const {isMuted, isVideoOn} = useUserStatus(user);
  const name = nameOf(user, participantMap);
  const accessibilityConfig = useVideoTileA11y({userName: name, isMuted, isVideoOn, fullScreen: !onPress});

  // In a video call with the camera on, the picture alone is seen. With the camera off, the
  // picture stays mounted at opacity 0 and the avatar is drawn after it. In an audio call no video
  // view is mounted and the avatar shows whatever `isVideoOn` says. Without a user there is no
  // picture either.
  const content = (
    <>
      {user && isVideoCall && (
        // It stays while the camera is off, so that it is there at once when it comes back.
        <Animated.View style={[StyleSheet.absoluteFill, shapes.ownShape, {opacity: isVideoOn ? 1 : 0}]}>
          <ZoomViewContainer userId={user.userId} />
        </Animated.View>
      )}
      {!(isVideoCall && isVideoOn) && (
        <CallAvatar
          name={name}
          participant={participantMap.get(user?.userName ?? '')}
          isLarge={!onPress}
          draggableViewState={draggableViewState}
          shapes={shapes}
        />
      )}
    </>
  );

  const isMinimised = draggableViewState === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW;
  if (!onPress) {
    return (
      <Accessibility.View style={styles.full} accessibilityConfig={accessibilityConfig}>
        {content}
      </Accessibility.View>
    );
  }
  // Later styles win, so `minimised` replaces the 100 by 150 with shares of the row's size, while
  // margin, border and corners stay. The name bar is left out at that size.
  return (
    <Accessibility.Button
      style={[styles.small, isMinimised && styles.minimised]}
      onPress={() => user && onPress(user)}
      accessibilityConfig={accessibilityConfig}
    >
      {content}
      {!isMinimised && (
        <View style={styles.nameBar}>
          <Accessibility.Text numberOfLines={1} style={styles.name}>
            {name}
          </Accessibility.Text>
          {isMuted && <Icon name="solidnoaudio" size={11} color={variables.white} />}
        </View>
      )}
    </Accessibility.Button>
  );
});

type SharedTileProps = Omit<TileProps, 'user' | 'onPress'>;

/**
 * The key gives a new person on the full screen a new tile, so a mounted video view is not handed
 * another `userId`.
 */
export const FullScreenVideo = ({user, ...tile}: SharedTileProps & Pick<TileProps, 'user'>) => (
  <ParticipantVideoTile key={user?.userId} user={user} {...tile} />
);

interface MinifiedUsersPreviewProps extends SharedTileProps {
  minifiedUsers: readonly VideoCallUser[];
  onPressPreview: (user: VideoCallUser) => void;
}

/** Everybody else, in a row over the one who fills the screen. */
export function MinifiedUsersPreview({minifiedUsers, onPressPreview, ...tile}: MinifiedUsersPreviewProps) {
  // Minimised, the row stretches over the small view apart from its offsets at the top and left,
  // which gives the tiles' percentages a size to refer to. Otherwise it wraps, and presses between
  // the tiles go through it.
  const isMinimised = tile.draggableViewState === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW;
  // Every tile gets the same `onPressPreview` and passes its own user to it. A closure for each
  // user would be new at each render and defeat the tile's memo.
  return (
    <View style={isMinimised ? styles.minimisedRow : styles.row}>
      {minifiedUsers.map(user => (
        <ParticipantVideoTile key={user.userId} user={user} onPress={onPressPreview} {...tile} />
      ))}
    </View>
  );
}
