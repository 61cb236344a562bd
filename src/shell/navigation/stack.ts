import {type ComponentType, createRef, type RefObject} from 'react';
import type {ConversationId, LooseRecord} from '../../core/records';
import type {BottomSheetHandle} from '../../ui-foundation/kit/overlays/BaseBottomSheet';
import {PRESENTATION_TYPES} from './sceneNames';

export interface SceneDescription extends LooseRecord {
  key: string;
  // biome-ignore lint/suspicious/noExplicitAny: a scene takes whatever the callers of `navigate` hand it
  component: ComponentType<any>;
}

/** The scenes that a stack can show. Further fields of an entry become properties of the scene's view. */
export type SceneConfig = Readonly<Record<string, SceneDescription>>;

export interface InitialScene {
  name: string;
  sceneProps?: LooseRecord;
}

/** A scene of the stack. */
export interface SceneEntry {
  /** The scene's name, "-" and the time of its creation in milliseconds. */
  sceneKey: string;
  component: SceneDescription['component'];
  sceneProps: LooseRecord;
  /** For a scene that is shown as a sheet. */
  sheet: RefObject<BottomSheetHandle | null>;
  /** The conversation that it shows, as its view has told. */
  conversationId?: ConversationId;
  /** It has been popped and is still on its way out. */
  isLeaving?: boolean;
}

/**
 * The scene on top comes last. A conversation to which the user has come back from pages that it has opened stands there
 * twice, above them and below, and is drawn once.
 */
export type SceneStack = readonly SceneEntry[];

export const getSceneName = (sceneKey: string): string => sceneKey.slice(0, sceneKey.lastIndexOf('-'));

export const isSheet = ({sceneProps}: SceneEntry): boolean =>
  sceneProps.presentationType === PRESENTATION_TYPES.BOTTOM_SHEET;

/** The scenes without those that are on their way out. */
export const getPresentScenes = (stack: SceneStack): SceneStack => stack.filter(({isLeaving}) => !isLeaving);

export const getTopIndex = (stack: SceneStack): number => stack.findLastIndex(({isLeaving}) => !isLeaving);

export const getTopScene = (stack: SceneStack): SceneEntry | undefined => stack[getTopIndex(stack)];

/** Where the animated value of the stack rests: at the full page that is on top, whatever sheets lie over it. */
export const getRestingIndex = (stack: SceneStack): number =>
  Math.max(
    0,
    getPresentScenes(stack).findLastIndex(scene => !isSheet(scene)),
  );

/** The conversations whose scenes are there, the one on top first, whatever else lies over them. */
export const getOpenConversationIds = (stack: SceneStack): ConversationId[] => [
  ...new Set(
    getPresentScenes(stack)
      .flatMap(({conversationId}) => conversationId ?? [])
      .reverse(),
  ),
];

const getCreationTime = (sceneKey: string): number => Number(sceneKey.slice(sceneKey.lastIndexOf('-') + 1));

/**
 * The place of each scene, where the user sees it. The order is that of their creation, whatever comes to the top: a
 * browser loads a web page anew when its scene moves.
 */
export function getDrawnScenes(stack: SceneStack): (readonly [scene: SceneEntry, index: number])[] {
  const places = new Map(stack.map(({sceneKey}, index) => [sceneKey, index]));
  const top = getTopScene(stack);
  if (top) places.set(top.sceneKey, getTopIndex(stack));
  return [...places]
    .sort(([one], [other]) => getCreationTime(one) - getCreationTime(other))
    .map(([, index]) => [stack[index], index]);
}

export const hasScene = (config: SceneConfig, name: string): boolean => Object.hasOwn(config, name);

function describe(config: SceneConfig, name: string, callerProps: LooseRecord | undefined, sceneKey: string) {
  const {component, key: _, ...configured} = config[name];
  const {ref, ...sceneProps} = {...configured, ...callerProps};
  return {sceneKey, component, sceneProps, ref: ref as SceneEntry['sheet'] | undefined};
}

/** Whether it is the scene that is asked for. Records and handlers are made anew for each press, and tell nothing. */
export const isSameScene = (config: SceneConfig, scene: SceneEntry, {name, sceneProps = {}}: InitialScene) =>
  getSceneName(scene.sceneKey) === config[name]?.key &&
  Object.entries(sceneProps).every(
    ([prop, value]) => ['object', 'function'].includes(typeof value) || value === scene.sceneProps[prop],
  );

/** Two scenes of one name may be made within the same millisecond, and each needs a key of its own. */
function freeKey(stack: SceneStack, name: string): string {
  let time = Date.now();
  while (stack.some(({sceneKey}) => sceneKey === `${name}-${time}`)) time += 1;
  return `${name}-${time}`;
}

function addScene(
  stack: SceneStack,
  taken: SceneStack,
  config: SceneConfig,
  scene: InitialScene,
): SceneStack {
  const sceneKey = freeKey(taken, config[scene.name].key);
  const {ref, ...entry} = describe(config, scene.name, scene.sceneProps, sceneKey);
  return [...stack, {...entry, sheet: ref ?? createRef<BottomSheetHandle>()}];
}

/** The scenes that a stack begins with: a name, names, or names with properties, the lowest first. */
export function createStack(
  config: SceneConfig,
  initial: string | readonly (string | InitialScene)[],
): SceneStack {
  return [initial].flat().reduce<SceneStack>((stack, item) => {
    const scene = typeof item === 'string' ? {name: item} : (item as InitialScene);
    return addScene(stack, stack, config, scene);
  }, []);
}

/**
 * Brings the scene of a conversation to the top, if there is one. It also stays below the pages that were opened there,
 * which lead back to it; from another conversation nothing does.
 */
export function raiseConversation(stack: SceneStack, conversationId: unknown): SceneStack {
  const present = getPresentScenes(stack);
  const index = present.findLastIndex(scene => scene.conversationId === conversationId);
  if (!conversationId || index < 0) return stack;
  const next = present.slice(index + 1).find(scene => !isSheet(scene));
  const hasOpenedPage = next && !next.conversationId;
  return [...present.filter((_, at) => hasOpenedPage || at !== index), present[index]];
}

/** Leaves nothing of a conversation, nor of the pages that were opened there, below the scene on top. */
export function forgetConversation(stack: SceneStack, conversationId: ConversationId): SceneStack {
  const top = getTopIndex(stack);
  let openedBy: ConversationId | undefined;
  return stack.filter((scene, index) => {
    openedBy = scene.conversationId ?? openedBy;
    return openedBy !== conversationId || index >= top;
  });
}

export const pushScene = (stack: SceneStack, config: SceneConfig, scene: InitialScene): SceneStack =>
  addScene(getPresentScenes(stack), stack, config, scene);

/** The scene on top makes room for another one. */
export const replaceTopScene = (stack: SceneStack, config: SceneConfig, scene: InitialScene): SceneStack =>
  addScene(getPresentScenes(stack).slice(0, -1), stack, config, scene);

/** Lays properties over those of the lowest scene of that name, which stays the scene it is. */
export function refreshScene(
  stack: SceneStack,
  config: SceneConfig,
  {name, sceneProps}: InitialScene,
): SceneStack {
  const index = stack.findIndex(({sceneKey, isLeaving}) => !isLeaving && getSceneName(sceneKey) === name);
  if (index < 0) return stack;
  const entry = stack[index];
  const {ref: _, ...refreshed} = describe(config, name, {...entry.sceneProps, ...sceneProps}, entry.sceneKey);
  return stack.map(scene => (scene.sceneKey === entry.sceneKey ? {...scene, ...refreshed} : scene));
}

/** Notes which conversation a scene shows. */
export const tellConversation = (
  stack: SceneStack,
  sceneKey: string,
  conversationId: ConversationId | undefined,
): SceneStack => stack.map(scene => (scene.sceneKey === sceneKey ? {...scene, conversationId} : scene));

/** Lets the scene on top go: it no longer counts, and is drawn until it has left the screen. */
export function leaveTopScene(stack: SceneStack): SceneStack {
  const top = getTopIndex(stack);
  return stack.map((scene, index) => (index === top ? {...scene, isLeaving: true} : scene));
}

export function dropTopScene(stack: SceneStack): SceneStack {
  const top = getTopIndex(stack);
  return stack.filter((_, index) => index !== top);
}

export const dropScene = (stack: SceneStack, sceneKey: string): SceneStack =>
  stack.filter(scene => scene.sceneKey !== sceneKey);

export const keepFirstScene = (stack: SceneStack): SceneStack => getPresentScenes(stack).slice(0, 1);
