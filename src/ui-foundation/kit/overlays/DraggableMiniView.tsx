/*
 * Keeps one piece of content mounted and scales and moves it between the whole measured area and a
 * small view at a snap location. `growth` drives the scale and how much of the way is covered,
 * while `corner` holds the top left corner of the small view. Shrinking picks a free place of rest
 * and enters it in the shared `smallViews`, which keeps other small views off that location. A
 * drag ends in the same choice, and expanding or unmounting takes the entry out again.
 */
import {type ReactNode, useCallback, useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {Animated, type LayoutChangeEvent, PanResponder, View} from 'react-native';
import {platform} from '../../../platform/platform';
import {travelEasing} from '../../animation/travelEasing';
import {useLatest} from '../../contexts/hooks';
import {StyleSheet} from '../styles/StyleSheet';
import {
  DRAG_START,
  DRAGGABLE_VIEW_STATE,
  type DraggableViewState,
  type Edges,
  keepWithin,
  nearestPoint,
  type Point,
  restingPoint,
  type SnapLocation,
} from './draggableView';
import {type Rest, smallViews, subscribeToScenesWanted} from './miniViews';
import {useLastDrag} from './useLastDrag';

export interface DraggableContentProps {
  startShrinkAnimation: () => void;
  startExpandAnimation: () => void;
  draggableViewState: DraggableViewState;
  /** By how much the content is drawn smaller; what must keep its shape divides by them. */
  animationComponents: {
    scaleX: Animated.AnimatedInterpolation<number>;
    scaleY: Animated.AnimatedInterpolation<number>;
  };
}

export interface DraggableMiniViewProps {
  /** The size of the small view. */
  childLayout: {width: number; height: number};
  /** How near to the edges it can be dragged. */
  dragBounds: Edges;
  /** How far from the edges it rests. */
  animationMargins?: Edges;
  snapLocations: readonly SnapLocation[];
  expandAnimationDuration?: number;
  shrinkAnimationDuration?: number;
  onDraggableViewStateChange?: (state: DraggableViewState) => void;
  renderComponent: (props: DraggableContentProps) => ReactNode;
}

/** Content that fills the messenger, or becomes a small view that the user can push aside. It stays mounted throughout. */
export function DraggableMiniView(props: DraggableMiniViewProps) {
  const {childLayout, dragBounds, animationMargins = dragBounds, snapLocations, renderComponent} = props;
  // One by one until the first layout arrives, so that the scales below never divide by zero.
  const [area, setArea] = useState({width: 1, height: 1});
  const [state, setState] = useState<DraggableViewState>(DRAGGABLE_VIEW_STATE.EXPANDED_VIEW);
  /** 1 while the content fills the messenger, 0 while it is small. */
  const growth = useRef(new Animated.Value(1)).current;
  const corner = useRef(new Animated.ValueXY()).current;
  const restAt = (location: SnapLocation): Rest => ({
    location,
    point: restingPoint(location, area, childLayout, animationMargins),
  });
  // The ref object itself is the entry in `smallViews`, so its identity must last as long as the
  // component, while its content changes with each new place of rest.
  const resting = useRef(restAt(snapLocations[0]));
  const lastDrag = useLastDrag();
  const latest = useLatest({...props, area, state, restAt});

  useEffect(() => latest.current.onDraggableViewStateChange?.(state), [state, latest]);

  // The area or its margins have changed: the small view stays at its place of rest.
  useEffect(() => {
    // This runs after every render, and the comparison keeps it idle unless the point has moved.
    // Setting `corner` each time would break off a spring that is still running.
    const {location, point} = resting.current;
    const next = restAt(location);
    if (next.point.x === point.x && next.point.y === point.y) return;
    resting.current = next;
    corner.setValue(next.point);
  });

  const restNear = useCallback(
    (at: Point): Point => {
      // Its own entry doesn't count, or a small view could not return to the location it already
      // holds.
      const isFree = (location: SnapLocation) =>
        [...smallViews].every(view => view === resting || view.current.location !== location);
      const rests = latest.current.snapLocations.filter(isFree).map(latest.current.restAt);
      const nearest = nearestPoint(
        at,
        rests.map(({point}) => point),
      );
      // The match is by identity, so it needs the very point object that went into `nearestPoint`.
      // When other views hold every location, the present place of rest stays.
      resting.current = rests.find(({point}) => point === nearest) ?? resting.current;
      return resting.current.point;
    },
    [latest],
  );

  const animate = (toValue: number, duration: number, from: DraggableViewState, to: DraggableViewState) => {
    setState(from);
    const {useNativeDriver} = platform;
    Animated.timing(growth, {toValue, duration, easing: travelEasing(), useNativeDriver}).start(
      ({finished}) => {
        // An animation of `growth` that a newer one replaces ends unfinished, and must not
        // overwrite the state the newer one has set.
        if (finished) setState(to);
      },
    );
  };

  const startShrinkAnimation = () => {
    const {ANIMATING_TO_MINIFIED_VIEW, MINIFIED_VIEW} = DRAGGABLE_VIEW_STATE;
    // At full growth `corner` has no effect on the transform, so it can jump to the chosen place
    // unseen before the shrinking starts.
    corner.setValue(restNear(resting.current.point));
    smallViews.add(resting);
    animate(0, props.shrinkAnimationDuration ?? 200, ANIMATING_TO_MINIFIED_VIEW, MINIFIED_VIEW);
  };
  const startExpandAnimation = () => {
    const {ANIMATING_TO_EXPANDED_VIEW, EXPANDED_VIEW} = DRAGGABLE_VIEW_STATE;
    if (lastDrag.isClick()) return;
    smallViews.delete(resting);
    animate(1, props.expandAnimationDuration ?? 100, ANIMATING_TO_EXPANDED_VIEW, EXPANDED_VIEW);
  };

  // Acts only on fully expanded content: a small view, or one still animating, is left as it is.
  // As an effect event it sees the state of the latest render, though the subscription is made
  // once.
  const makeWay = useEffectEvent(() => {
    if (state === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW) startShrinkAnimation();
  });
  useEffect(() => subscribeToScenesWanted(() => makeWay()), []);
  // Without this an unmounted view would keep its location taken for the others.
  useEffect(() => () => void smallViews.delete(resting), []);

  // Made once and fed through refs, so a render in the middle of a drag doesn't swap the responder
  // and its gesture state.
  const drag = useMemo(() => {
    const follow = ({dx, dy}: {dx: number; dy: number}): Point => {
      const {area: within, childLayout: view, dragBounds: bounds} = latest.current;
      // `dx` and `dy` count from the start of the gesture, so they are added to the place of rest,
      // which stays put until the release. From x 300 a `dx` of -40 gives 260, before the bounds
      // apply.
      const {x, y} = resting.current.point;
      return keepWithin({x: x + dx, y: y + dy}, within, view, bounds);
    };
    const settle = (at: Point) => {
      lastDrag.end();
      Animated.spring(corner, {
        toValue: restNear(at),
        bounciness: 4,
        useNativeDriver: platform.useNativeDriver,
      }).start();
    };
    return PanResponder.create({
      // Shorter moves are not claimed, which leaves taps to the content.
      onMoveShouldSetPanResponder: (_, {dx, dy}) =>
        latest.current.state === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW && Math.hypot(dx, dy) > DRAG_START,
      onPanResponderMove: (_, way) => corner.setValue(follow(way)),
      onPanResponderRelease: (_, way) => settle(follow(way)),
      // When another responder takes over, the view springs back to where it rested instead of
      // staying where the finger left it.
      onPanResponderTerminate: () => settle(resting.current.point),
    });
  }, [corner, latest, lastDrag, restNear]);

  // With an area 400 wide and a small view of 100 this runs from 0.25 to 1.
  const scaleX = growth.interpolate({inputRange: [0, 1], outputRange: [childLayout.width / area.width, 1]});
  const scaleY = growth.interpolate({
    inputRange: [0, 1],
    outputRange: [childLayout.height / area.height, 1],
  });
  // A view shrinks towards its middle, so the way goes from the middle of the area to that of the small view.
  const smallness = growth.interpolate({inputRange: [0, 1], outputRange: [1, 0]});
  // With those widths and a corner at x 290 the way is 290 - 150 = 140. It takes the middle from
  // 200 to 340, which is 290 plus half of 100.
  const wayX = Animated.add(corner.x, (childLayout.width - area.width) / 2);
  const wayY = Animated.add(corner.y, (childLayout.height - area.height) / 2);
  // The translations stand before the scales, so the distance itself is not scaled down.
  const transform = [
    {translateX: Animated.multiply(wayX, smallness)},
    {translateY: Animated.multiply(wayY, smallness)},
    {scaleX},
    {scaleY},
  ];

  const measure = ({nativeEvent}: LayoutChangeEvent) => {
    const {width, height} = nativeEvent.layout;
    // A layout without size is ignored: the last real area stays, and the scales keep a divisor
    // above zero.
    if (width > 0 && height > 0) setArea({width, height});
  };
  return (
    <View style={[StyleSheet.absoluteFill, {pointerEvents: 'box-none'}]} onLayout={measure}>
      <Animated.View {...drag.panHandlers} style={[StyleSheet.absoluteFill, {transform}]}>
        {renderComponent({
          startShrinkAnimation,
          startExpandAnimation,
          draggableViewState: state,
          animationComponents: {scaleX, scaleY},
        })}
      </Animated.View>
    </View>
  );
}
