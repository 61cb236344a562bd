/*
 * Draws the title row above a section, with a text button at its end when there is an action
 * label. The title takes the free width, which pushes the button to the far side.
 */
import {View} from 'react-native';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {touchAreaOfLine} from '../../ui-foundation/kit/accessible/touchArea';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 20, paddingBottom: 12},
  title: {...textTypes.subtitle_bold, color: on.page(colors.textPrimary), flex: 1, textAlign: 'left'},
  action: {...textTypes.body_XS_light, color: on.page(colors.textLink)},
}));

interface KnowledgeBaseSectionHeaderProps {
  title?: string;
  /**
   * The button depends on this label and not on onAction, so a handler without a label shows
   * nothing.
   */
  actionLabel?: string;
  onAction?: () => void;
}

/**
 * The header role and level 3 go only to a title with text, so an untitled row isn't marked as a
 * heading.
 */
export const KnowledgeBaseSectionHeader = ({
  title = '',
  actionLabel = '',
  onAction,
}: KnowledgeBaseSectionHeaderProps) => (
  <View style={styles.row}>
    <Accessibility.Text
      style={styles.title}
      accessibilityConfig={title !== '' && {accessibilityRole: accessibilityRoles.header, 'aria-level': 3}}
    >
      {title}
    </Accessibility.Text>
    {actionLabel !== '' && (
      <Accessibility.Button
        hitSlop={touchAreaOfLine}
        onPress={onAction}
        accessibilityConfig={{accessibilityLabel: actionLabel}}
      >
        <Accessibility.Text style={styles.action}>{actionLabel}</Accessibility.Text>
      </Accessibility.Button>
    )}
  </View>
);
