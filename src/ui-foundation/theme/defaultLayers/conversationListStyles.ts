/*
 * Builds the styles for the conversation list, its rows and the status marks of a case. It
 * receives the context that buildCommonStyles has prepared and returns three sections, which are
 * spread into the common ones, so their names must not clash with others there. CommonContext is
 * imported as a type only, which vanishes at run time and keeps the two modules from importing
 * each other in a circle.
 */
import {platform} from '../../../platform/platform';
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {getInset, INSET_KEYS} from '../../kit/styles/styleUtils';
import type {CommonContext} from './commonStyles';
import {size} from './skinContext';

/**
 * Used for the resting indicator as well as for the inactive one, so both stay alike.
 */
const INDICATOR_COLOR = '#535E67';

/** The list of conversations and its rows. */
export function buildConversationListStyles(context: CommonContext) {
  const {colors, metrics, textTypes} = context;
  // The round image of 44 with a radius of 22 is for Android only; elsewhere the empty object
  // leaves the size open. The list's button is placed absolutely, 36 from the bottom, so it takes
  // no room in the layout.
  return {
    chatConversationListItem: {
      container: {borderColor: colors.silver},
      subContainer: {flexDirection: 'row', gap: 12},
      userName: {...textTypes.headline_XS_light, color: colors.textPrimary},
      lastMessage: {color: colors.anchor, paddingEnd: 2},
      timeStamp: {...textTypes.body_XXS_light, color: colors.anchor},
      chatTemplateMetaContainer: buildMetaRowStyles(context),
      profileImage: platform.isAndroid ? {...size(44), borderRadius: 22} : {},
    },
    caseDetails: {
      caseStatusIndicatorContainer: {
        ...size(14),
        borderRadius: 4,
        alignItems: 'center',
        justifyContent: 'center',
      },
      caseStatusIndicator: {...size(6), borderRadius: 3, backgroundColor: INDICATOR_COLOR},
      activeConversationTag: {
        paddingVertical: 3,
        paddingHorizontal: 6,
        borderRadius: 16,
        backgroundColor: '#0C794C',
      },
      activeConversationTagText: {...textTypes.caption_S_bold, color: colors.textWhite},
      caseStatusIndicatorContainerActiveColor: '#BBFADF',
      caseStatusIndicatorContainerInActiveColor: '#F5F6F7',
      caseStatusIndicatorActiveColor: '#097A4B',
      caseStatusIndicatorInActiveColor: INDICATOR_COLOR,
    },
    conversationListView: {
      container: {flexGrow: 1, flexShrink: 1, paddingBottom: getInset(INSET_KEYS.BOTTOM)},
      subContainer: {paddingHorizontal: metrics.marginMedium, paddingBottom: metrics.marginMedium},
      header: {flexDirection: 'row', alignItems: 'center'},
      headerText: {flexShrink: 1},
      conversationsContainer: {backgroundColor: colors.backgroundPrimary, borderRadius: 4},
      conversationsContentContainer: {paddingBottom: 80},
      button: {
        position: 'absolute',
        bottom: 36,
        left: 40,
        right: 40,
        alignItems: 'center',
        justifyContent: 'center',
      },
    },
  } satisfies StyleBranch;
}

/** The small rows above, beside and below a message preview, each in a form for the left and the right side. */
function buildMetaRowStyles({metrics, isScaled}: CommonContext) {
  // Makes two separate copies of a row. justifyContent comes after the spread, so a value in the
  // given style would be overwritten.
  const onBothSides = <Style extends StyleBranch>(style: Style) => ({
    left: {...style, justifyContent: 'flex-start' as const},
    right: {...style, justifyContent: 'flex-end' as const},
  });
  const top = onBothSides({flexDirection: 'row', paddingBottom: 3});
  const horizontal = onBothSides({flexDirection: 'row', flexGrow: 1, padding: 3});
  // The negative offset hangs the row below its parent's edge, by 18 or, with scaled texts, by 22.
  // At a screen width of 400 it is at least 200 wide.
  const bottom = onBothSides({
    flexDirection: 'row',
    flexGrow: 1,
    gap: 12,
    position: 'absolute',
    bottom: isScaled ? -22 : -18,
    minWidth: metrics.screenWidth / 2,
  });
  // Only the absolutely placed row needs pinning to its side, which differs for each copy and so
  // is added after onBothSides.
  return {
    top,
    horizontal,
    bottom: {left: {...bottom.left, left: 0}, right: {...bottom.right, right: 0}},
  } satisfies StyleBranch;
}
