import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {RichText} from '../../../ui-foundation/html/RichText';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {isHTML} from '../../../ui-foundation/kit/htmlText';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../../ui-foundation/theme/colors';
import {stylePickers} from '../../../ui-foundation/theme/stylePickers';
import {hasReachableLinks} from './useDisclaimerAccessibility';
import {DISMISSED, getVariantLook} from './variants';

interface DisclaimerCardProps {
  description?: string;
  canDismiss?: boolean;
  additional?: {variant?: string};
  onAction?: (action: {type: typeof DISMISSED}) => void;
  disabled?: boolean;
}

const CLOSE_AREA = 48;

const styles = StyleSheet.generate(({styles: theme, textTypes}) => {
  const {borderRadius, color, description, iconBox} = theme.chatConversation.disclaimerCard;
  return {
    frame: {borderWidth: 1, borderRadius, maxHeight: 100},
    content: {flexDirection: 'row', alignItems: 'flex-start', paddingRight: 8},
    iconBox: {...stylePickers.padding(iconBox), alignSelf: iconBox.icon.alignSelf},
    description: {
      ...stylePickers.padding(description),
      flexGrow: 1,
      flexShrink: 1,
      justifyContent: 'center',
    },
    text: {...textTypes.body_XS_light, color},
    close: {
      // Not beyond the card: what is around it has presses of its own.
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      width: CLOSE_AREA,
      maxHeight: CLOSE_AREA,
      alignItems: 'flex-end',
      padding: 7,
    },
  };
});

const variables = StyleSheet.generateVariables(({colors, styles: theme}) => {
  const {icon} = theme.chatConversation.disclaimerCard.iconBox;
  return {colors, iconSize: Math.max(icon.width, icon.height), closeColor: colors.anchor};
});

/** A short notice of the brand. A long one scrolls. */
export function DisclaimerCard({
  description = '',
  canDismiss = false,
  additional,
  onAction,
  disabled = false,
}: DisclaimerCardProps) {
  const {formatMessage} = useIntl();
  const look = getVariantLook(additional?.variant);
  const color = variables.colors[look.color];
  return (
    <View style={[styles.frame, {borderColor: color, backgroundColor: withOpacity(color, 0.1)}]}>
      <Accessibility.ScrollView
        id={testConstants.scrollDisclaimerCard}
        bounces={false}
        accessibilityConfig={hasReachableLinks(description) ? undefined : UNSPOKEN}
        contentContainerStyle={styles.content}
      >
        <View style={styles.iconBox}>
          <Icon
            name={look.icon}
            size={variables.iconSize}
            color={color}
            testId={testConstants.disclaimerCardIcon}
          />
        </View>
        <Accessibility.View id={testConstants.disclaimerCardDescription} style={styles.description}>
          {isHTML(description) ? (
            <RichText richText={description} textStyle={styles.text} />
          ) : (
            <Accessibility.Text style={styles.text}>{description}</Accessibility.Text>
          )}
        </Accessibility.View>
      </Accessibility.ScrollView>
      {canDismiss && (
        <Accessibility.Pressable
          id={testConstants.closeDisclaimerCard}
          onPress={() => !disabled && onAction?.({type: DISMISSED})}
          style={styles.close}
          accessibilityConfig={{
            accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_close),
            accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_dismissDisclaimerCard),
          }}
        >
          <Icon name="close" size={9} color={variables.closeColor} />
        </Accessibility.Pressable>
      )}
    </View>
  );
}
