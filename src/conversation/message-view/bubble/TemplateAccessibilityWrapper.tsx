import {memo, type ReactNode, type RefObject, useMemo, useRef} from 'react';
import {View} from 'react-native';
import type {AccessibilitySettings} from '../../../ui-foundation/a11y/settings';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {QLRAccessibilityGroup} from '../../../ui-foundation/kit/accessible/AccessibilityGroup';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {useMenuAccess} from './menuAccess';
import type {MenuAccess} from './menuAccessTypes';

interface Props extends MenuAccess {
  /** The layer that speaks for the message. */
  wrapperRef: RefObject<View | null>;
  accessibilityConfig?: AccessibilitySettings;
  children?: ReactNode;
}

/** What is wider than the row scrolls, and doesn't widen it. */
const styles = StyleSheet.create({group: {flexShrink: 1}});

/** Lets a screen reader take a message as one, with a sentence for all of it, and then what can be pressed in it. */
export const TemplateAccessibilityWrapper = memo(function TemplateAccessibilityWrapper({
  wrapperRef,
  accessibilityConfig,
  children,
  ...menu
}: Props) {
  const content = useRef<View>(null);
  const fieldsRefs = useMemo(() => [wrapperRef, content], [wrapperRef]);
  return (
    <QLRAccessibilityGroup fieldsRefs={fieldsRefs} style={styles.group}>
      <Accessibility.View
        ref={wrapperRef}
        style={StyleSheet.absoluteFill}
        {...useMenuAccess(menu)}
        accessibilityConfig={[{accessible: true}, accessibilityConfig]}
      />
      <View ref={content} collapsable={false}>
        {children}
      </View>
    </QLRAccessibilityGroup>
  );
});
