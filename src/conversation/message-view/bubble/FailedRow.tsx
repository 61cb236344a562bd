import {View} from 'react-native';
import {getFailedItemErrorLabel} from '../../../media/failureTexts';
import {useUploadLimit} from '../../../media/uploadLimit';
import type {ListEntry} from '../../../templates/types';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {touchAreaOfLine} from '../../../ui-foundation/kit/accessible/touchArea';
import type {PressRecord} from '../../../ui-foundation/kit/accessible/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {useViewState, type ViewState} from '../viewState';
import {getFailureKind} from './isMessageFailed';

interface FailedRowProps {
  message: ListEntry;
  sendError: unknown;
  /** What the row stands under. It has no width until it is laid out. */
  body: ViewState<{width: number}>;
  onPress: (press: PressRecord<ListEntry>) => void;
}

const ICON_SIZE = 14;

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  button: {alignSelf: 'flex-end'},
  row: {
    flexDirection: 'row',
    gap: 6,
    justifyContent: 'flex-end',
    alignItems: 'center',
    marginTop: 2,
    marginBottom: 4,
  },
  text: {...textTypes.body_XS_light, flexShrink: 1, color: on.conversation(colors.textError)},
  icon: {height: ICON_SIZE, lineHeight: ICON_SIZE},
  notMeasured: {opacity: 0},
}));

const variables = StyleSheet.generateVariables(({colors, on, metrics}) => ({
  errorColor: on.conversation(colors.textError),
  minWidth: metrics.screenWidth / 2,
}));

/** Says why a message was not sent; a press offers to send it again or to delete it. */
export function FailedRow({message, sendError, body, onPress}: FailedRowProps) {
  const {formatMessage} = useIntl();
  const {width} = useViewState(body);
  const fileSize = useUploadLimit()(message);
  const widthStyle = width ? {maxWidth: Math.max(width, variables.minWidth)} : styles.notMeasured;
  const reason = formatMessage(getFailedItemErrorLabel(getFailureKind(message, sendError), fileSize), {
    fileSize,
  });
  return (
    <Accessibility.Button
      id={testConstants.messageSendingFailedError}
      data={message}
      onPress={onPress}
      hitSlop={touchAreaOfLine}
      style={styles.button}
      accessibilityConfig={{accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_openAvailableOptions)}}
    >
      <View style={[styles.row, widthStyle]}>
        <Icon name={ICON_NAMES.ERROR} size={ICON_SIZE} color={variables.errorColor} style={styles.icon} />
        <Accessibility.Text style={styles.text}>{reason}</Accessibility.Text>
      </View>
    </Accessibility.Button>
  );
}
