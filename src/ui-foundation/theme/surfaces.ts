import type {StyleVariables} from '../kit/styles/styleTypes';
import {getColorOn, getContrast, getSolidColor, READABLE_CONTRAST} from './colors';
import {getCardBackgroundColor, getTemplateBackgroundColor} from './tokens';

type Ground = (styles: StyleVariables['styles'], colors: StyleVariables['colors']) => string;

/** What a brand can colour without a word about the texts and icons on it. */
const GROUNDS = {
  page: styles => styles.body.backgroundColor,
  card: getCardBackgroundColor,
  /** Of the usual kind, as in messages. */
  button: styles => styles.button.standard.secondary.backgroundColor,
  dialog: styles => styles.confirmationBox.backgroundColor,
  conversation: styles => styles.chatConversation.body.backgroundColor,
  /** The day that floats over the conversation while it moves. */
  dateBubble: ({chatConversation}) =>
    chatConversation.dateBubble.backgroundColor ?? chatConversation.body.backgroundColor,
  composer: styles => styles.chatConversation.footer.chatMessageComposer.backgroundColor,
  /** Of a message to the user. */
  bubble: styles => styles.chatMessage.secondary.backgroundColor,
  template: getTemplateBackgroundColor,
  /** Several boxes to tick. The form that they stand in may shine through. */
  checkboxGroup: (styles, colors) =>
    getSolidColor(styles.input.checkboxGroup.backgroundColor, getTemplateBackgroundColor(styles, colors)),
  /** What no brand gives a colour of its own: choices in a form, records of calls, and small cards in messages. */
  sheet: (_, colors) => colors.backgroundPrimary,
} satisfies Record<string, Ground>;

/** For each surface the colour of a text or an icon on it: the usual one, or white or black where that can't be read. */
export type Surfaces = Record<keyof typeof GROUNDS, (usual: string) => string>;

/** What is faint on the usual ground too, as red or green on grey, must only be told from a brand's. */
const FAINT_CONTRAST = 2.9;

export function buildSurfaces(
  {styles, colors}: StyleVariables,
  usualStyles: StyleVariables['styles'],
): Surfaces {
  const colorOn = (getGround: Ground) => (usual: string) => {
    const isFaint = getContrast(getGround(usualStyles, colors), usual) < READABLE_CONTRAST;
    const ground = getSolidColor(getGround(styles, colors), colors.backgroundPrimary);
    return getColorOn(ground, usual, isFaint ? FAINT_CONTRAST : READABLE_CONTRAST);
  };
  return Object.fromEntries(
    Object.entries(GROUNDS).map(([surface, getGround]) => [surface, colorOn(getGround)]),
  ) as Surfaces;
}
