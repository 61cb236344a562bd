import {useCallback, useLayoutEffect, useRef, useState} from 'react';
import {Animated, Easing} from 'react-native';
import type {ConversationId, LooseRecord} from '../../core/records';
import {keyboard} from '../../platform/input/keyboard';
import {platform} from '../../platform/platform';
import {prefersStillness} from '../../ui-foundation/animation/prefersStillness';
import {travelEasing} from '../../ui-foundation/animation/travelEasing';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import type {StackNavigatorHandle} from './navigationService';
import {ANIMATION_TIMEOUT} from './sceneNames';
import {
  createStack,
  dropScene,
  dropTopScene,
  forgetConversation,
  getPresentScenes,
  getRestingIndex,
  getTopIndex,
  getTopScene,
  hasScene,
  type InitialScene,
  isSameScene,
  isSheet,
  keepFirstScene,
  leaveTopScene,
  pushScene,
  raiseConversation,
  refreshScene,
  replaceTopScene,
  type SceneConfig,
  type SceneStack,
  tellConversation,
} from './stack';
import {SWIPE_SPRING} from './swipeRules';

export interface SceneEvent {
  /** The key of the scene on top. */
  sceneKey?: string;
  sceneParams: LooseRecord;
}

type SceneHandler = (event: SceneEvent) => void;

export interface StackNavigatorProps {
  /** Read once, when the navigator is made; so is `initial`. */
  sceneConfig: SceneConfig;
  /** The first scenes, the lowest first. */
  initial: string | readonly (string | InitialScene)[];
  onEnter?: SceneHandler;
  onExit?: SceneHandler;
  /** Told the name of the scene on top whenever it changes. */
  onSceneFocus?: (sceneName: string) => void;
  /** Told which conversations are open, the one on top first. What it returns runs once that has changed. */
  onConversationsOpen?: (openIds: readonly ConversationId[]) => () => void;
  /** The navigation of the stack that this one stands in. */
  navigation?: SceneNavigation;
  /** What happens instead of popping the last scene. */
  dismissRootView?: (onDone?: () => void) => void;
  animationConfig?: {disabled?: boolean} & Partial<Animated.TimingAnimationConfig>;
  /** Answers the phone's back button instead of `pop`. */
  backAndroidHandler?: () => unknown;
  /** Keeps all scenes from the screen reader. */
  disableAccessibility?: boolean;
}

/** How the scenes get to a new index: they slide, spring after the finger that has let go of them, or are there at once. */
type Move = 'slide' | 'spring' | 'jump';

/**
 * The value that places the scenes on the screen. It follows the resting index of the stack, and the scenes that are on
 * their way out are dropped once it has arrived.
 */
function usePosition(
  restingIndex: number,
  animationConfig: StackNavigatorProps['animationConfig'],
  dropLeaving: () => void,
) {
  const latestConfig = useLatest(animationConfig);
  const [position] = useState(() => new Animated.Value(restingIndex));
  const [isAnimating, setIsAnimating] = useState(false);
  const shownIndex = useRef(restingIndex);
  const nextMove = useRef<Move>('slide');
  const running = useRef<Animated.CompositeAnimation>(undefined);

  useLayoutEffect(() => {
    if (shownIndex.current === restingIndex) return;
    shownIndex.current = restingIndex;

    const {disabled, ...ownConfig} = latestConfig.current ?? {};
    const move = disabled ? 'jump' : nextMove.current;
    nextMove.current = 'slide';
    const arrive = () => {
      position.setValue(restingIndex);
      setIsAnimating(false);
      dropLeaving();
    };
    if (move === 'jump') {
      running.current = undefined;
      arrive();
      return;
    }
    const {useNativeDriver} = platform;
    const animation =
      move === 'spring' && !prefersStillness()
        ? Animated.spring(position, {toValue: restingIndex, ...SWIPE_SPRING, useNativeDriver})
        : Animated.timing(position, {
            duration: ANIMATION_TIMEOUT,
            easing: travelEasing(Easing.out(Easing.ease)),
            useNativeDriver,
            ...ownConfig,
            toValue: restingIndex,
          });
    running.current = animation;
    setIsAnimating(move === 'slide');
    // Whoever cuts it short, nothing may stay half-way. Only the next one clears up for both.
    animation.start(() => {
      if (running.current === animation) arrive();
    });
  }, [restingIndex, position, latestConfig, dropLeaving]);

  return {position, isAnimating, nextMove};
}

type SceneChange = (stack: SceneStack, config: SceneConfig, scene: InitialScene) => SceneStack;

/** The scenes of one navigator, what can be done with them, and the value that places them on the screen. */
export function useSceneStack(props: StackNavigatorProps) {
  const latest = useLatest(props);
  const [config] = useState(props.sceneConfig);
  const [stack, setStack] = useState(() => createStack(config, props.initial));
  // Several changes may follow one another before the next drawing.
  const current = useRef(stack);
  const onceLeft = useRef<(() => void)[]>([]);

  const change = useCallback((next: SceneStack) => {
    current.current = next;
    setStack(next);
  }, []);

  const dropLeaving = useCallback(() => {
    if (current.current.some(({isLeaving}) => isLeaving)) change(getPresentScenes(current.current));
  }, [change]);
  const {position, isAnimating, nextMove} = usePosition(
    getRestingIndex(stack),
    props.animationConfig,
    dropLeaving,
  );
  const drawn = useLatest({stack, isAnimating});

  useLayoutEffect(() => {
    if (stack.some(({isLeaving}) => isLeaving)) return;
    for (const done of onceLeft.current.splice(0)) done();
  }, [stack]);

  const [operations] = useState(() => {
    const tell = (event: 'onEnter' | 'onExit') => {
      const top = getTopScene(current.current);
      const handler = (top?.sceneProps[event] ?? latest.current[event]) as SceneHandler | undefined;
      handler?.({sceneKey: top?.sceneKey, sceneParams: top?.sceneProps ?? {}});
    };

    const open = (changeScenes: SceneChange, name: string, sceneProps?: LooseRecord): boolean => {
      keyboard.dismiss();
      if (!hasScene(config, name)) {
        console.warn(`Scene for key ${name} is not defined`);
        return false;
      }
      nextMove.current = 'slide';
      change(changeScenes(current.current, config, {name, sceneProps}));
      return true;
    };

    /** A phone that is busy hands over the second of two quick presses when the first has already opened the scene. */
    const isOpening = (scene: InitialScene): boolean => {
      const top = getTopScene(current.current);
      const isMoving = drawn.current.isAnimating || drawn.current.stack !== current.current;
      return isMoving && top !== undefined && isSameScene(config, top, scene);
    };

    const popToRoot = (onDone?: () => void) => {
      keyboard.dismiss();
      latest.current.dismissRootView?.(onDone);
    };

    const pop = (onDone?: () => void) => {
      const present = getPresentScenes(current.current);
      const top = present.at(-1);
      if (!top || present.length === 1) return popToRoot(onDone);

      keyboard.dismiss();
      tell('onExit');
      if (typeof onDone === 'function') onceLeft.current.push(onDone);
      const isDrawn = drawn.current.stack[getTopIndex(current.current)]?.sceneKey === top.sceneKey;
      change((isDrawn ? leaveTopScene : dropTopScene)(current.current));
      if (isSheet(top)) top.sheet.current?.hide();
    };

    /** For a scene that a finger has dragged away. What lies below can be used at once. */
    const popSwiped = () => {
      nextMove.current = 'spring';
      pop();
    };

    const navigation = {
      pop,
      goBack: pop,
      popToRoot,
      navigate: (name, sceneProps) => {
        if (!isOpening({name, sceneProps}) && open(pushScene, name, sceneProps)) tell('onEnter');
      },
      replace: (name, sceneProps) => {
        open(replaceTopScene, name, sceneProps);
      },
      refresh: (name, sceneProps) => change(refreshScene(current.current, config, {name, sceneProps})),
      popToTop: () => {
        keyboard.dismiss();
        tell('onExit');
        if (getRestingIndex(current.current) > 0) nextMove.current = 'jump';
        change(keepFirstScene(current.current));
      },
      dismissScene: latest.current.navigation && (() => latest.current.navigation?.goBack()),
      getNavigationState: () => getPresentScenes(current.current),
    } satisfies SceneNavigation;
    /** A page that has opened over what goes stays where it is. */
    const changeBelow = (remaining: SceneStack) => {
      if (getRestingIndex(remaining) !== getRestingIndex(current.current)) nextMove.current = 'jump';
      change(remaining);
    };
    const handle: StackNavigatorHandle = {
      ...navigation,
      getCurrentScene: () => getTopScene(current.current)?.sceneKey ?? '',
      returnTo: conversationId => {
        const raised = raiseConversation(current.current, conversationId);
        if (raised === current.current) return false;
        nextMove.current = 'slide';
        change(raised);
        return true;
      },
      leaveConversation: conversationId => {
        const isOnTop = getTopScene(current.current)?.conversationId === conversationId;
        changeBelow(forgetConversation(current.current, conversationId));
        if (isOnTop) pop();
      },
    };

    /** A sheet that the user has put away takes its scene with it, and no other one. */
    const dropClosedSheet = (sceneKey: string) => {
      const scene = current.current.find(entry => entry.sceneKey === sceneKey);
      if (!scene) return;
      if (scene === getTopScene(current.current)) tell('onExit');
      changeBelow(dropScene(current.current, sceneKey));
    };

    const onConversationShown = (sceneKey: string, conversationId: ConversationId | undefined) =>
      change(tellConversation(current.current, sceneKey, conversationId));

    return {navigation, handle, tell, popSwiped, dropClosedSheet, onConversationShown};
  });

  return {stack, position, isAnimating, ...operations};
}
