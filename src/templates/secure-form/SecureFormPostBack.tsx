/*
 * Shows a submitted secure form as a message: its title beside a lock, and below them the masked
 * answers. The text in maskedData is parsed back into the title and values that SecureForm wrote
 * as JSON on submit. An expired message, or one whose data does not parse to a plain record, shows
 * an error in place of the answers, while the header stays.
 */
import {useMemo} from 'react';
import {View} from 'react-native';
import {serverClock} from '../../core/rest/serverClock';
import {safelyParseJSON} from '../../core/utils/json';
import {isPlainRecord, toPlainRecord} from '../../core/utils/objects';
import {VALIDATION_ERRORS} from '../../forms/validation/validationErrors';
import type {TemplateProps} from '../../shell/attachments/attachmentViews';
import {ErrorView} from '../../shell/errors/ErrorView';
import {RichText} from '../../ui-foundation/html/RichText';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {isHTML} from '../../ui-foundation/kit/htmlText';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getChatMessagePrimaryColor} from '../../ui-foundation/theme/tokens';
import {LockBadge} from './LockBadge';

interface SecureReplyFields {
  /** The JSON text of the form's title and of its masked answers. */
  maskedData?: string;
  /** Milliseconds since 1970. */
  expiryTimestamp?: number | string;
}

/**
 * One colour serves the title, the answers and the background of the badge.
 */
const styles = StyleSheet.generate(({colors, textTypes, styles: theme}) => {
  const color = getChatMessagePrimaryColor(theme, colors);
  return {
    container: {paddingVertical: 12, paddingHorizontal: 16},
    header: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      alignItems: 'flex-start',
      marginBottom: 20,
    },
    titleBox: {flexShrink: 1},
    title: {...textTypes.headline_XS_bold, color},
    values: {...textTypes.body_XS_light, color},
    badge: {...theme.secureFormPostBackLockIconContainer, backgroundColor: color},
    error: {width: '100%'},
  };
});

/**
 * The badge is filled with the message's text colour, so the lock on it takes the message's
 * background colour to stand out; iconWhite steps in where the theme sets no background.
 */
const variables = StyleSheet.generateVariables(({colors, styles: theme}) => ({
  lockColor: theme.chatMessage.primary.backgroundColor ?? colors.iconWhite,
  linkColor: getChatMessagePrimaryColor(theme, colors),
}));

/**
 * The parsed JSON may hold anything, so a title or values that are not strings become an empty
 * text instead of reaching the text components.
 */
const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The user's own message for a secure form: what was asked, and masks for what was answered. */
export function SecureFormPostBack({attachment}: TemplateProps<SecureReplyFields>) {
  const {maskedData, expiryTimestamp} = attachment;
  const {formatMessage} = useIntl();
  // Parsed again only when maskedData changes, not on each render.
  const summary = useMemo(() => safelyParseJSON<unknown>(maskedData ?? '', null), [maskedData]);
  const {title, values} = toPlainRecord(summary);
  // Checked during render and without a timer, so a message that expires while it is shown changes
  // only with its next render.
  const isExpired = serverClock.hasPassed(expiryTimestamp);
  // The order matters: if the message has expired and its data is unreadable as well, the expiry
  // is what the user is told.
  const error =
    (isExpired && VALIDATION_ERRORS.SECURE_FORM_EXPIRY) ||
    (!isPlainRecord(summary) && VALIDATION_ERRORS.SECURE_FORM_POSTBACK_ERROR);

  return (
    <View style={styles.container}>
      <View style={styles.header}>
        <RichText
          richText={textOf(title)}
          textStyle={styles.title}
          linkColor={variables.linkColor}
          style={styles.titleBox}
        />
        <LockBadge color={variables.lockColor} style={styles.badge} />
      </View>
      {error ? (
        <ErrorView error={formatMessage(error)} containerStyle={styles.error} />
      ) : isHTML(textOf(values)) ? (
        <RichText richText={textOf(values)} textStyle={styles.values} linkColor={variables.linkColor} />
      ) : (
        <Accessibility.Text style={styles.values}>{textOf(values)}</Accessibility.Text>
      )}
    </View>
  );
}
