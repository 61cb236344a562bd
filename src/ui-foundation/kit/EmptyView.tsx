import {memo} from 'react';
import {View} from 'react-native';
import {testConstants} from '../a11y/testIds';
import {Icon} from '../icons/Icon';
import type {IconName} from '../icons/names';
import {AccessibleText} from './accessible/views';
import {StyleSheet} from './styles/StyleSheet';

export interface EmptyViewProps {
  title?: string;
  description?: string;
  iconName?: IconName;
}

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  area: {flex: 1, alignItems: 'center', paddingHorizontal: 8, overflow: 'hidden'},
  /** In the middle while there is room, else the texts begin at the top. */
  above: {flexShrink: 1, marginTop: 'auto', overflow: 'hidden'},
  below: {marginBottom: 'auto'},
  /** Makes way for the texts where the keyboard leaves no room for all. */
  disc: {
    width: 100,
    height: 100,
    flexShrink: 1,
    marginBottom: 12,
    borderRadius: 50,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.water,
  },
  title: {...textTypes.headline_XS_bold, color: colors.textPrimary, textAlign: 'center'},
  description: {...textTypes.body_S_light, color: colors.anchor, textAlign: 'center', marginTop: 12},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.iconPrimary}));

/** Stands where a list would be that has nothing to show. */
export const EmptyView = memo(function EmptyView({title, description, iconName}: EmptyViewProps) {
  return (
    <View style={styles.area}>
      <View style={styles.above}>
        {iconName && (
          <View style={styles.disc}>
            <Icon
              name={iconName}
              size={32}
              color={variables.iconColor}
              testId={testConstants.emptyViewIcon}
            />
          </View>
        )}
      </View>
      {title && <AccessibleText style={styles.title}>{title}</AccessibleText>}
      {description && <AccessibleText style={styles.description}>{description}</AccessibleText>}
      <View style={styles.below} />
    </View>
  );
});
