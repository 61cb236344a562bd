/*
 * Shows the title and description of the conversation header as two headings of levels 2 and 3 in
 * one accessibility group. Both texts are looked up in the configured header by message id, with
 * styles taken from the theme. Whether a description exists is worked out before drawing, because
 * it decides how much room the title may take.
 */
import type {ComponentProps} from 'react';
import {headingSettings} from '../../ui-foundation/a11y/heading';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import {QLRAccessibilityGroup} from '../../ui-foundation/kit/accessible/AccessibilityGroup';
import {FormattedDynamicMessage} from '../../ui-foundation/kit/FormattedDynamicMessage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {
  getHeaderDescriptionColor,
  getHeaderTitleColor,
  styleVariablesGenerator,
} from '../../ui-foundation/theme/tokens';

/**
 * All properties are optional, so a caller can replace a single one, such as the style, and keep
 * the rest.
 */
export type TitleTextProps = Partial<ComponentProps<typeof FormattedDynamicMessage>>;

export interface ToolbarTitleProps {
  /** Laid over the properties of the two texts. */
  titleProps?: TitleTextProps;
  descriptionProps?: TitleTextProps;
}

/**
 * `flexShrink` lets a long title give way within the row instead of pushing its neighbours aside.
 */
const styles = StyleSheet.generate(({styles, colors}) => ({
  container: {flexShrink: 1, justifyContent: 'center'},
  title: {
    ...styleVariablesGenerator.withDynamicFont('header.title'),
    color: getHeaderTitleColor(styles, colors),
    textAlign: 'left',
  },
  description: {
    ...styleVariablesGenerator.withDynamicFont('header.description'),
    color: getHeaderDescriptionColor(styles, colors),
    textAlign: 'left',
  },
}));

/** What the brand has configured as title and description of the conversation. */
export function ToolbarTitle({titleProps, descriptionProps}: ToolbarTitleProps) {
  const header = useOtherConfigs()?.conversationScreen?.header ?? {};
  const intl = useIntl();
  // A title on its own may wrap to two lines; with a description it is held to one, so the block
  // stays at two lines either way. This looks at the configured header and not at
  // `descriptionProps`. The overrides are spread last, so a caller's own `numberOfLines` wins.
  const hasDescription = Boolean(useFormattedDynamicMessage()(header, 'description'));

  return (
    <QLRAccessibilityGroup style={styles.container}>
      <FormattedDynamicMessage
        src={header}
        messageId="title"
        id={testConstants.conversationToolbarTitle}
        numberOfLines={hasDescription ? 1 : 2}
        accessibilityConfig={headingSettings(intl, 2)}
        style={styles.title}
        {...titleProps}
      />
      <FormattedDynamicMessage
        src={header}
        messageId="description"
        id={testConstants.conversationToolbarDescription}
        numberOfLines={1}
        accessibilityConfig={headingSettings(intl, 3)}
        style={styles.description}
        {...descriptionProps}
      />
    </QLRAccessibilityGroup>
  );
}
