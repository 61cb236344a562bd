/*
 * Draws one bordered, pressable row for an entity, with an image or icon, a title and an optional
 * subtitle. useEntityCellProps turns the type into an icon, its size and style overrides, which
 * the cell lays over its base styles; a type without an icon keeps the base look. A press sends
 * the id alone to onAction, so the parent has to find the rest of the record.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {getEntityProps} from '../../templates/entities/entityTypes';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';

interface EntityCellProps {
  id?: string;
  /** A button type. */
  type?: string;
  /**
   * Wins over the icon of the type; with neither, the row starts with its texts.
   */
  imageUrl?: string;
  title?: string;
  subtitle?: string;
  /**
   * Should keep its identity between renders, or memo can't skip the row.
   */
  onAction: (entity: {id?: string}) => void;
}

const ICON_SIZE = 20;

const styles = StyleSheet.generate(({colors, textTypes, styles: theme}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderPrimary,
    backgroundColor: colors.backgroundPrimary,
  },
  pressed: {backgroundColor: colors.backgroundSecondary},
  texts: {flex: 1, gap: 2},
  title: {...textTypes.body_S_bold, color: colors.textPrimary, textAlign: 'left'},
  description: {...textTypes.body_XXS_bold, color: colors.textInactive, textAlign: 'left'},
  image: {width: ICON_SIZE, height: ICON_SIZE, borderRadius: 4},
  knownTitle: styleVariablesGenerator.withDynamicFont('knowledgeBase.cell.title'),
  knownDescription: styleVariablesGenerator.withDynamicFont('knowledgeBase.cell.description'),
  knownImage: {
    width: theme.knowledgeBase.cell.categories.icon.width,
    height: theme.knowledgeBase.cell.categories.icon.height,
  },
}));

/**
 * An icon takes a single size, so the larger side of the theme's box is used: 32 by 24 gives 32.
 */
const variables = StyleSheet.generateVariables(({colors, styles: theme}) => {
  const {width, height} = theme.knowledgeBase.cell.categories.icon;
  return {iconColor: colors.iconInactive, knownIconSize: Math.max(width, height)};
});

/** How the row of an entity looks. Articles and workflows follow the brand's knowledge base. */
export function useEntityCellProps(type: string | undefined) {
  const {iconName} = getEntityProps(type);
  // With no icon there are no overrides either: the empty styles give undefined for title,
  // description and image, which a style array ignores.
  if (!iconName) return {styles: {}, iconSize: ICON_SIZE};
  // These are laid over the base styles, so the known image changes width and height but keeps the
  // base corner radius of 4.
  const {knownTitle, knownDescription, knownImage} = styles;
  return {
    styles: {title: knownTitle, description: knownDescription, image: knownImage},
    iconSize: variables.knownIconSize,
    iconName,
  };
}

export const EntityCell = memo(function EntityCell({
  id,
  type,
  imageUrl,
  title = '',
  subtitle = '',
  onAction,
}: EntityCellProps) {
  const {styles: own, iconSize, iconName} = useEntityCellProps(type);
  // The label joins the texts that are there: "Refunds" and "Five steps" read as "Refunds. Five
  // steps", and a missing subtitle leaves no stray full stop.
  return (
    <Accessibility.Pressable
      onPress={() => onAction({id})}
      accessibilityConfig={{accessibilityLabel: [title, subtitle].filter(Boolean).join('. ')}}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      {imageUrl ? (
        <NetworkImage
          testId={testConstants.knowledgeBaseCellAvatar}
          source={{uri: imageUrl}}
          style={[styles.image, own.image]}
        />
      ) : (
        iconName && (
          <View {...hiddenFromScreenReader(true)}>
            <Icon
              name={iconName}
              size={iconSize}
              color={variables.iconColor}
              testId={testConstants.knowledgeBaseCellIcon}
            />
          </View>
        )
      )}
      <View style={styles.texts}>
        <Accessibility.Text style={[styles.title, own.title]}>{title}</Accessibility.Text>
        {subtitle !== '' && (
          <Accessibility.Text style={[styles.description, own.description]}>{subtitle}</Accessibility.Text>
        )}
      </View>
    </Accessibility.Pressable>
  );
});
