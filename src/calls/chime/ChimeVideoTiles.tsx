/*
 * Shows the two people of a Chime call, one across the whole view and one in a corner. Each tile
 * gets the person and, if there is one, the id of their video; with an id the host's native view
 * draws the picture, without one an avatar stands in. The native view is bound to the video after
 * mounting and unbound on cleanup. Swapping the people changes only which tile is large, and the
 * parent keeps that choice.
 */
import {memo, useEffect, useRef} from 'react';
import {Animated, View} from 'react-native';
import {ChimeVideoView, getViewHandle} from '../../platform/host/chimeVideoView';
import {hostModules} from '../../platform/host/hostModules';
import type {ChimeVideoTile} from '../../platform/host/hostModuleTypes';
import {platform} from '../../platform/platform';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {ParticipantMap} from '../setup/participantNames';
import {CallAvatar} from '../view/CallAvatar';
import type {Shapes} from '../view/useShapes';

interface ChimeVideoTilesProps {
  videoTiles: readonly ChimeVideoTile[];
  participantMap: ParticipantMap;
  /** The user fills the screen in place of the agent. */
  isSelfFocused: boolean;
  draggableViewState: DraggableViewState;
  shapes: Shapes;
  onPressPreview: () => void;
}

/** The small picture is so many times smaller. */
const SMALLER = `${100 / 4.5}%` as const;
/**
 * Comes to 72 on iOS (48 + 24) and 98 elsewhere (48 + 50). With a larger top padding of 44, the
 * small tile starts at 116 on iOS.
 */
const BELOW_BUTTONS = 48 + (platform.isIOS ? 24 : 50);

/**
 * Each side of the small tile is 100 / 4.5, or about 22.2%, of the parent's. Its `zIndex` keeps it
 * above the large one, although the agent's tile is drawn first and may be the small one.
 */
const styles = StyleSheet.generate(({colors, metrics, styles: theme}) => ({
  large: {...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: colors.videoBackgroundColor},
  small: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 1,
    width: SMALLER,
    height: SMALLER,
    margin: 16,
    borderRadius: 8,
    borderWidth: 3,
    borderColor: 'rgba(255, 255, 255, 0.4)',
    overflow: 'hidden',
    backgroundColor: theme.videoCall.iconColor,
  },
  // The buttons keep less clear of the phone's edge.
  belowButtons: {top: Math.max(metrics.topPadding, metrics.navBarTopPadding) + BELOW_BUTTONS},
}));

/** The agent and the user: one fills the call, and the other lies over it. A press on the small one swaps them. */
export function ChimeVideoTiles({videoTiles, participantMap, isSelfFocused, ...tile}: ChimeVideoTilesProps) {
  // Turned into an array because it is searched twice. Of the videos, the first that isn't local
  // goes to the agent and the first local one to the user; others are not shown.
  const people = [...participantMap.values()];
  return (
    <>
      <Tile
        {...tile}
        tileId={videoTiles.find(({isLocal}) => !isLocal)?.tileId}
        participant={people.find(({snType}) => snType === 'QUILLMAR')}
        isLarge={!isSelfFocused}
      />
      <Tile
        {...tile}
        tileId={videoTiles.find(({isLocal}) => isLocal)?.tileId}
        participant={people.find(({snType}) => snType === 'QUILLMAR_LIVE_CHAT')}
        isLarge={isSelfFocused}
      />
    </>
  );
}

interface TileProps extends Pick<ChimeVideoTilesProps, 'draggableViewState' | 'shapes' | 'onPressPreview'> {
  /**
   * Undefined while this person sends no video; the avatar is shown then. Zero is a valid id,
   * hence the comparison with undefined below.
   */
  tileId: number | undefined;
  participant: ReturnType<ParticipantMap['get']>;
  isLarge: boolean;
}

function Tile({tileId, participant, isLarge, draggableViewState, shapes, onPressPreview}: TileProps) {
  const {formatMessage} = useIntl();
  const isExpanded = draggableViewState === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW;
  // The person may be missing from the map; the name is then undefined and the tile is still
  // drawn.
  const {name} = participant ?? {};
  // Only the large tile is announced as an element of its own. The small one is announced through
  // the button that covers it, which exists only in the expanded view.
  const spoken = isLarge && {
    accessible: true,
    accessibilityLabel: name,
    accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_fullScreen),
  };
  // Both tiles keep their place in the tree when they are swapped, so a video stays mounted and
  // bound while style and `isOnTop` change. A new `tileId` is also the key and mounts a fresh
  // native view.
  return (
    <Accessibility.View
      style={isLarge ? styles.large : [styles.small, isExpanded && styles.belowButtons]}
      accessibilityConfig={spoken || undefined}
    >
      {tileId === undefined ? (
        <CallAvatar
          name={name}
          participant={participant}
          isLarge={isLarge}
          draggableViewState={draggableViewState}
          shapes={shapes}
        />
      ) : (
        <Animated.View style={[StyleSheet.absoluteFill, shapes.ownShape]}>
          <TileVideo key={tileId} tileId={tileId} isOnTop={!isLarge} />
        </Animated.View>
      )}
      {!isLarge && isExpanded && (
        <Accessibility.Button
          style={StyleSheet.absoluteFill}
          onPress={onPressPreview}
          accessibilityConfig={{
            accessibilityLabel: name,
            accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_switchVideoTile),
          }}
        />
      )}
    </Accessibility.View>
  );
}

/**
 * Draws nothing again unless its id or its layer changes, however often the call around it
 * renders.
 */
const TileVideo = memo(function TileVideo({tileId, isOnTop}: {tileId: number; isOnTop: boolean}) {
  const view = useRef<object>(null);
  useEffect(() => {
    // The host's view takes a turn to be there.
    const timer = setTimeout(() => {
      // The ref is empty where there is no native view, since the plain `View` below doesn't take
      // it; nothing is bound then.
      if (view.current) hostModules.QLRAmazonChime?.bindVideoView?.(getViewHandle(view.current), tileId);
    });
    // Clearing the timer keeps a view that goes away at once from being bound afterwards. The id
    // is the one this effect ran with, so the old video is released when the id changes.
    return () => {
      clearTimeout(timer);
      hostModules.QLRAmazonChime?.unbindVideoView?.(tileId);
    };
  }, [tileId]);
  return ChimeVideoView ? (
    <ChimeVideoView ref={view} tileId={tileId} isOnTop={isOnTop} style={StyleSheet.absoluteFill} />
  ) : (
    <View />
  );
});
