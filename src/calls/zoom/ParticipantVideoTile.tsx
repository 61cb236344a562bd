import {memo} from 'react';
import {Animated, View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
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
  minimisedRow: {position: 'absolute', top: 22, left: 14, flexDirection: 'row'},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

export const nameOf = (user: VideoCallUser | undefined, participantMap: ParticipantMap): string =>
  participantMap.get(user?.userName ?? '')?.name ?? user?.userName ?? '';

/** One of those who take part: the picture, or who they are. */
const ParticipantVideoTile = memo(function ParticipantVideoTile(props: TileProps) {
  const {user, participantMap, draggableViewState, shapes, onPress} = props;
  const {isVideoCall} = useRunningCall();
  const {VideoView, videoAspect} = useZoomProvider();
  const {isMuted, isVideoOn} = useUserStatus(user);
  const {formatMessage} = useIntl();
  const name = nameOf(user, participantMap);

  const content = (
    <>
      {user && isVideoCall && (
        // It stays while the camera is off, so that it is there at once when it comes back.
        <Animated.View style={[StyleSheet.absoluteFill, shapes.ownShape, {opacity: isVideoOn ? 1 : 0}]}>
          <VideoView userId={user.userId} videoAspect={videoAspect} style={StyleSheet.absoluteFill} />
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

  const {audioOn, audioOff, cameraOn, cameraOff} = callControlMessages;
  const microphone = formatMessage(isMuted ? audioOff : audioOn);
  const label = `${name}, ${microphone}, ${formatMessage(isVideoOn ? cameraOn : cameraOff)}.`;
  if (!onPress) {
    const hint = formatMessage(A11Y_MESSAGES.a11y_fullScreen);
    return (
      <Accessibility.View
        style={styles.full}
        accessibilityConfig={{accessible: true, accessibilityLabel: label, accessibilityHint: hint}}
      >
        {content}
      </Accessibility.View>
    );
  }
  return (
    <Accessibility.Button
      style={styles.small}
      onPress={() => user && onPress(user)}
      accessibilityConfig={{
        accessibilityRole: accessibilityRoles.button,
        accessibilityLabel: label,
        accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_switchVideoTile),
      }}
    >
      {content}
      {draggableViewState !== DRAGGABLE_VIEW_STATE.MINIFIED_VIEW && (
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

interface ParticipantTilesProps extends Omit<TileProps, 'user' | 'onPress'> {
  fullScreenUser: VideoCallUser | undefined;
  minifiedUsers: readonly VideoCallUser[];
  onPressPreview: (user: VideoCallUser) => void;
}

/** Everybody: one fills the screen, and the others lie over it in a row. */
export function ParticipantTiles({
  fullScreenUser,
  minifiedUsers,
  onPressPreview,
  ...tile
}: ParticipantTilesProps) {
  const isMinimised = tile.draggableViewState === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW;
  return (
    <>
      <ParticipantVideoTile key={fullScreenUser?.userId} user={fullScreenUser} {...tile} />
      <View style={isMinimised ? styles.minimisedRow : styles.row}>
        {minifiedUsers.map(user => (
          <ParticipantVideoTile key={user.userId} user={user} onPress={onPressPreview} {...tile} />
        ))}
      </View>
    </>
  );
}
