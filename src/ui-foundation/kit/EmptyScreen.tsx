/*
 * Draws a centred picture with a title and a description under it, filling the space its parent
 * gives. Both props are plain strings, so the memo skips a redraw whenever the parent passes equal
 * texts. The picture and the box around it may both shrink, and whatever sticks out is cut off.
 */
import {memo, useState} from 'react';
import {View} from 'react-native';
import {noResultPicture} from '../../lib/assets/pictures';
import {AccessibleText, AccessibleView} from './accessible/views';
import {NetworkImage} from './images/NetworkImage';
import {StyleSheet} from './styles/StyleSheet';

export interface EmptyScreenProps {
  title: string;
  description?: string;
}

/**
 * Shared by both texts and spread after their text type, so this alignment and padding win over
 * the same keys there. `as const` keeps 'center' a literal type, which a text style asks for.
 */
const text = {textAlign: 'center', paddingHorizontal: 44, paddingVertical: 4} as const;

const styles = StyleSheet.generate(({colors, textTypes, fonts}) => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.backgroundPrimary,
  },
  /** Makes way for the texts where the keyboard leaves no room for all. */
  pictureArea: {flexShrink: 1, overflow: 'hidden'},
  picture: {flexShrink: 1, height: 100, width: 160, marginBottom: 24},
  title: {
    ...textTypes.title_XXL_semibold,
    ...text,
    fontFamily: fonts.fontNames.regular,
    color: colors.textPrimary,
  },
  description: {...textTypes.body_light, ...text, color: colors.anchor},
}));

/** Fills a whole area when there is nothing to show in it. */
export const EmptyScreen = memo(function EmptyScreen({title, description}: EmptyScreenProps) {
  const [reading] = useState({
    accessible: true,
    accessibilityLabel: title,
    accessibilityHint: description,
  });
  // An empty title is left out altogether, because its vertical padding alone would still take 8
  // points of height.
  return (
    <AccessibleView accessibilityConfig={reading} style={styles.screen}>
      <View style={styles.pictureArea}>
        <NetworkImage source={noResultPicture} resizeMode="contain" style={styles.picture} />
      </View>
      {title !== '' && <AccessibleText style={styles.title}>{title}</AccessibleText>}
      <AccessibleText style={styles.description}>{description}</AccessibleText>
    </AccessibleView>
  );
});
