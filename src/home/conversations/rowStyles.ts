/*
 * Builds the look of a conversation row from the theme: rowStyles holds the style objects,
 * rowVariables the bare colours and the picture size that are needed outside a style. Both read
 * the theme's card for an existing conversation. Within a style the order of the spreads decides:
 * the general list style comes first, then the card's own text settings, then what the layout
 * needs.
 */
import type {TextStyle} from 'react-native';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';

/**
 * Takes just three text properties and leaves out the ones that are not set, so that spreading the
 * result never wipes a value set before it. The margin is compared with undefined because 0 is a
 * real setting that has to win over an earlier margin.
 */
const textStyle = ({color, fontFamily, marginBottom}: TextStyle) => ({
  ...(color && {color}),
  ...(fontFamily && {fontFamily}),
  ...(marginBottom !== undefined && {marginBottom}),
});

export const rowStyles = StyleSheet.generate(({textTypes, styles}) => {
  const {summaryCard, hoverStyles} = styles.card.existingConversation;
  const {container, subContainer, userName, lastMessage, timeStamp} = styles.chatConversationListItem;
  // The line height follows the font size: 15 gives 21.
  const preview = {...textTypes.caption_L_light, lineHeight: textTypes.caption_L_light.fontSize * 1.4};
  return {
    row: {borderColor: container.borderColor, backgroundColor: styles.card.backgroundColor},
    pressed: {backgroundColor: hoverStyles.backgroundColor},
    content: {...subContainer, ...stylePickers.padding(summaryCard)},
    avatar: {marginTop: 4},
    summary: {flex: 1, minWidth: 0},
    line: {flexDirection: 'row', alignItems: 'center'},
    header: {justifyContent: 'space-between', gap: 8},
    userName: {
      ...userName,
      ...textStyle(summaryCard.enabledHeader),
      flexShrink: 1,
      textAlign: 'left',
      // The last dot of "You" in Punjabi reaches out of its letter.
      paddingEnd: 2,
    },
    brandName: textStyle(summaryCard.disabledHeader),
    unreadName: {fontFamily: textTypes.body_bold.fontFamily},
    message: {flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center'},
    messageText: {
      ...lastMessage,
      ...preview,
      ...textStyle(summaryCard.enabledBody),
      flexShrink: 1,
      textAlign: 'left',
    },
    brandMessageText: textStyle(summaryCard.disabledBody),
    attachmentLabel: {paddingStart: 4},
    chevronAfterText: {marginStart: 10},
    badge: {marginHorizontal: 10},
    timeStamp: {...timeStamp, ...textStyle(summaryCard.footer), textAlign: 'left'},
  };
});

/**
 * The size goes through Number, so a theme may give it as text: "40" becomes 40.
 */
export const rowVariables = StyleSheet.generateVariables(({colors, on, styles}) => ({
  iconColor: on.card(colors.anchor),
  chevronColor: styles.card.existingConversation.arrow.icon.fill,
  avatarSize: Number(styles.card.existingConversation.summaryCard.agentImage.size),
}));
