/*
 * Joins the builders of all skin-dependent sections into one object, after a first call with the
 * options and a second with the theme variables. The sections share one context and are given as
 * functions, so that the work for each can wait until it is needed. Small sections are written out
 * in place, larger ones have a builder.
 */
import {lazily} from '../../../core/utils/objects';
import type {ButtonSize} from '../../kit/buttons/buttonTypes';
import type {StyleBranch, ThemeVariables} from '../../kit/styles/styleTypes';
import {
  BUTTON_GROUP_ALIGN,
  type ButtonGroupAlign,
  FEEDBACK_DIRECTION,
  type FeedbackDirection,
} from '../styleValues';
import {buildButtonStyles} from './buttonStyles';
import {buildCardStyles} from './cardStyles';
import {buildChatConversationStyles} from './chatConversationStyles';
import {buildChatMessageStyles} from './chatMessageStyles';
import {buildHeaderStyles} from './headerStyles';
import {buildInputStyles} from './inputStyles';
import {buildSkinContext, paddings, type SkinContext, type SkinOptions, size} from './skinContext';

/**
 * The styles whose leaves a brand can override, with the defaults of a skin. Their paths are the brand's vocabulary:
 * renaming one breaks the themes on the server. Most are made long after the start, so what they depend on has to be in
 * the context.
 */
export const buildSkinStyles = (options: SkinOptions) => (variables: ThemeVariables) => {
  // Made at once and not inside the sections, because it fixes the theme mode. A section built
  // after a change of mode still gets the values of the old one and matches those built before.
  const context = buildSkinContext(variables, options);
  const {colors} = context;
  return lazily({
    body: () => ({backgroundColor: colors.backgroundPrimary}),
    button: () => buildButtonStyles(context),
    card: () => buildCardStyles(context),
    chatMessage: () => buildChatMessageStyles(context),
    chatConversation: () => buildChatConversationStyles(context),
    header: () => buildHeaderStyles(context),
    confirmationBox: () => buildConfirmationBoxStyles(context),
    input: () => buildInputStyles(context),
    // Error and active labels start out with the resting colour, but each has its own leaf that a
    // brand can override.
    inputLabel: () => ({
      ...context.scaledText('caption_bold'),
      color: colors.textSecondary,
      errorColor: colors.textSecondary,
      activeColor: colors.textSecondary,
      labelAndInputGutterWidth: 4,
    }),
    knowledgeBase: () => buildKnowledgeBaseStyles(context),
    // Has to use the context's byMode. The function of the same name exported by skinContext asks
    // for the mode when called, which may be much later.
    link: () => ({color: context.byMode('#0E61F6', colors.blue)}),
    statusBar: () => ({
      failure: {backgroundColor: colors.grey},
      success: {backgroundColor: colors.green},
    }),
    infoCard: () => ({buttonGroup: {rowGap: 8, columnGap: 8}}),
  });
};

function buildConfirmationBoxStyles({colors, scaledText}: SkinContext) {
  // scaledText marks each text with the part of its name before the first underscore, so
  // headline_bold grows as headline and body_light as body.
  return {
    backgroundColor: colors.backgroundPrimary,
    borderRadius: 8,
    maxWidth: 316,
    margin: 28,
    ...paddings(20),
    header: {
      paddingBottom: 10,
      title: scaledText('headline_bold'),
      iconButton: {icon: size(14), button: size(24)},
    },
    description: {...scaledText('body_light'), paddingBottom: 24, minHeight: 0},
    buttonGroup: {
      align: BUTTON_GROUP_ALIGN.END as ButtonGroupAlign,
      size: 'md' as ButtonSize,
      gutterWidth: 12,
    },
  } satisfies StyleBranch;
}

function buildKnowledgeBaseStyles({colors, fontNames, scaledText}: SkinContext) {
  // The widget's title sets a family only, while the other titles carry a whole text type. The
  // cast on direction leaves room for the other FeedbackDirection values in an override.
  return {
    article: {
      paddingTop: 0,
      widget: {
        gap: 16,
        borderWidth: 1,
        title: {fontFamily: fontNames.medium},
        paddingLeft: 16,
        paddingRight: 16,
        feedback: {...scaledText('body_XS_bold'), direction: FEEDBACK_DIRECTION.COLUMN as FeedbackDirection},
      },
      title: scaledText('title_XXL_extralight'),
      description: scaledText('body_S_light'),
      header: {
        ...scaledText('body_L_light'),
        iconButton: {
          button: {hoverStyles: {backgroundColor: colors.water}},
          icon: {fill: colors.iconAction},
        },
      },
    },
    cell: {
      title: scaledText('body_S_bold'),
      description: scaledText('body_XXS_bold'),
      categories: {icon: size(20)},
      articles: {icon: size(20)},
    },
  } satisfies StyleBranch;
}
