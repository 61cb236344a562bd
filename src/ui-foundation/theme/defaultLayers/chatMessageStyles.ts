/*
 * Builds the look of a message bubble and, from the same context, that of the attachments below
 * its text. The alignments and button looks in it are not styles but choices from fixed sets,
 * which the defaults name so that they can be overridden like any other leaf. Spreads come first
 * wherever a later key has to win, so the order of keys matters.
 */
import type {ButtonSize, ButtonVariant} from '../../kit/buttons/buttonTypes';
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {
  AVATAR_ALIGN,
  type AvatarAlign,
  SENDER_NAME_ALIGN,
  type SenderNameAlign,
  TIME_STAMP_ALIGN,
  type TimeStampAlign,
} from '../styleValues';
import {margins, paddings, type SkinContext, size} from './skinContext';

/**
 * Names a size and a variant of a button instead of copying their styles. The parameter hides the
 * imported size helper, which can't be called in here.
 */
const buttonLook = (size: ButtonSize, variant: ButtonVariant) => ({size, variant});

/** The bubble of a message. */
export function buildChatMessageStyles(context: SkinContext) {
  const {colors, bySkin, byMode, scaledText} = context;
  // The casts widen each default to its whole union; without them the inferred type could be
  // narrowed to the one value given here.
  return {
    ...scaledText('body_S_light'),
    ...paddings(12),
    borderRadius: bySkin(4, 10),
    primary: {backgroundColor: colors.primary, borderColor: colors.primary},
    secondary: {backgroundColor: byMode(colors.azure, colors.backgroundPrimary)},
    meta: scaledText('caption_S_light'),
    sender: {...size(32), gutterWidth: 12, align: AVATAR_ALIGN.BOTTOM as AvatarAlign},
    timeStamp: {align: TIME_STAMP_ALIGN.VERTICAL as TimeStampAlign},
    senderName: {align: SENDER_NAME_ALIGN.BOTTOM as SenderNameAlign},
    feedback: {selected: {fill: colors.primary}},
    attachment: buildAttachmentStyles(context),
  } satisfies StyleBranch;
}

/** What a message can carry below its text. */
function buildAttachmentStyles({colors, textTypes, scaledText}: SkinContext) {
  // The buttons of quickSelect and pills take their text straight from textTypes, so they lack the
  // __textType__ mark that scaledText adds for growing with the font scale. quickSelect also
  // states a minWidth of 0, where the md size in buttonStyles has 72. In the carousel, margins(0,
  // 8) puts 8 at the left and right of a button and nothing above or below.
  return {
    carousel: {
      item: {
        ...paddings(0, 0, 16),
        buttonGroupGutterWidth: 6,
        imageAndContentGutterWidth: 0,
        titleAndDescriptionGutterWidth: 0,
        contentAndButtonGroupGutterWidth: 16,
        image: paddings(0),
        title: paddings(16, 8, 0),
        description: paddings(16, 8, 0),
        button: {overrides: margins(0, 8)},
      },
      arrow: {
        backgroundColor: colors.backgroundToast,
        borderColor: colors.backgroundToast,
        ...size(25, 30),
        icon: {...size(14), fill: colors.iconSecondary},
      },
    },
    form: {
      paddingBottom: 20,
      paddingLeft: 12,
      paddingRight: 12,
      buttonAndFieldsGutterWidth: 20,
      fieldGroupGutterWidth: 16,
      titleAndFieldsGutterWidth: 24,
      title: {...scaledText('headline_XS_bold'), color: colors.textPrimary},
      description: {...scaledText('body_XS_light'), color: colors.textPrimary},
      button: buttonLook('md', 'primary'),
    },
    card: {
      color: colors.textPrimary,
      ...paddings(0, 0, 6),
      titleAndDescriptionGutterWidth: 16,
      contentAndButtonGutterWidth: 16,
      buttonGroupGutterWidth: 6,
      title: {...scaledText('headline_XS_bold'), textAlign: 'left', ...paddings(20, 8, 0)},
      description: {...scaledText('body_XS_light'), textAlign: 'left'},
      button: {
        ...buttonLook('lg', 'secondary'),
        overrides: {...paddings(8), ...margins(0), borderRadius: 10},
      },
    },
    quickSelect: {
      gap: 12,
      button: {
        ...textTypes.caption_light,
        ...buttonLook('md', 'secondary'),
        icon: size(60),
        gap: 10,
        ...paddings(8),
        borderColor: colors.ash,
        minWidth: 0,
      },
    },
    pills: {
      gap: 4,
      button: {
        ...textTypes.caption_light,
        ...buttonLook('md', 'secondary'),
        ...paddings(8, 12),
        borderRadius: 50,
        gap: 4,
        borderColor: colors.ash,
      },
    },
  } satisfies StyleBranch;
}
