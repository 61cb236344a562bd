/*
 * Builds the styles of the carousel, its arrows and its cards from the theme, and beside them the
 * plain values that components reckon with. Both read the same carousel branch, so the paddings
 * and margins given to a card and its buttons are the ones spaceBesideButtons subtracts. They have
 * to change together.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../ui-foundation/theme/colors';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';

/**
 * Rounds just the corners that face the middle of the row; the others lie against its edge.
 */
const ARROW_RADIUS = 4;
const DIMMED = 0.3;

export const carouselStyles = StyleSheet.generate(({colors, on, textTypes, styles: theme}) => {
  const {item, arrow} = theme.chatMessage.attachment.carousel;
  const {height, width, backgroundColor, borderColor} = arrow;
  // Shared by both arrows. The top edge starts at half the height, and the negative margin lifts
  // it by half the arrow: one 40 high moves up by 20 and is centred. The zIndex matters for the
  // back arrow, which is rendered before the row and would otherwise lie under it.
  const arrowFrame = {
    position: 'absolute',
    zIndex: 1,
    top: '50%',
    marginTop: -height / 2,
    height,
    width,
    backgroundColor,
    borderColor,
    borderWidth: 0.5,
    alignItems: 'center',
    justifyContent: 'center',
  } as const;
  // Cards of different heights line up at their bottom edges. The theme's margins for a button are
  // applied once, as padding around the whole group.
  return {
    row: {alignItems: 'flex-end'},
    previous: {
      ...arrowFrame,
      left: 0,
      borderTopRightRadius: ARROW_RADIUS,
      borderBottomRightRadius: ARROW_RADIUS,
    },
    next: {
      ...arrowFrame,
      right: 0,
      borderTopLeftRadius: ARROW_RADIUS,
      borderBottomLeftRadius: ARROW_RADIUS,
    },

    card: {...stylePickers.padding(item)},
    imageBox: {height: 160, alignItems: 'center', overflow: 'hidden', ...stylePickers.padding(item.image)},
    image: {height: '100%'},
    content: {marginTop: item.imageAndContentGutterWidth, gap: item.titleAndDescriptionGutterWidth},
    title: {...textTypes.headline_XS_bold, color: on.template(colors.textPrimary), textAlign: 'left'},
    titleBox: {...stylePickers.padding(item.title)},
    description: {...textTypes.body_XS_light, color: on.template(colors.textPrimary), textAlign: 'left'},
    descriptionBox: {...stylePickers.padding(item.description)},
    buttons: {
      marginTop: item.contentAndButtonGroupGutterWidth,
      paddingTop: item.button.overrides.marginTop,
      paddingRight: item.button.overrides.marginRight,
      paddingBottom: item.button.overrides.marginBottom,
      paddingLeft: item.button.overrides.marginLeft,
    },
    dimmed: {
      ...StyleSheet.absoluteFill,
      backgroundColor: withOpacity(colors.backgroundPrimary, DIMMED),
    },
    action: {color: on.template(colors.textLink)},
    frozenAction: {opacity: 0.5},
    actionBlock: {alignSelf: 'flex-start', paddingVertical: 6},
  };
});

export const carouselVariables = StyleSheet.generateVariables(({styles: theme}) => {
  const {item, arrow} = theme.chatMessage.attachment.carousel;
  const {paddingLeft = 0, paddingRight = 0} = item;
  const {marginLeft = 0, marginRight = 0} = item.button.overrides;
  // With card paddings of 12 and button margins of 4, spaceBesideButtons is 12 + 12 + 4 + 4 + 2 =
  // 34, so a card 288 wide leaves 254. Icon takes a single size, hence the larger side.
  return {
    arrowIconColor: arrow.icon.fill,
    arrowIconSize: Math.max(arrow.icon.height, arrow.icon.width),
    gap: item.buttonGroupGutterWidth,
    spaceBesideButtons: paddingLeft + paddingRight + marginLeft + marginRight + 2,
  };
});
