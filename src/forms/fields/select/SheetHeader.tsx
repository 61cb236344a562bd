/*
 * Lays out the top row of a sheet: one button at the start, the title in the middle, and at the
 * end either a second button or an empty view. The empty view has the same minimum width as the
 * buttons, which keeps the title near the centre when `onDone` is missing. The buttons do no more
 * than call back, so hiding the sheet is up to the caller.
 */
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {selectStyles as styles} from './selectStyles';

interface SheetHeaderProps {
  title: string;
  /**
   * Shown as it is, so the caller translates it; "Done" is translated here.
   */
  cancelLabel: string;
  onCancel: () => void;
  /** Without it there is nothing to be done with. */
  onDone?: () => void;
}

const messages = defineMessages({done: 'Done'});

/** The head of a sheet that is left with "Cancel" or "Done". */
export function SheetHeader({title, cancelLabel, onCancel, onDone}: SheetHeaderProps) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.View style={styles.header}>
      <Accessibility.Button onPress={onCancel} style={styles.headerSide}>
        <Accessibility.Text style={styles.headerButton}>{cancelLabel}</Accessibility.Text>
      </Accessibility.Button>
      <Accessibility.Text numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
        {title}
      </Accessibility.Text>
      {onDone ? (
        <Accessibility.Button onPress={onDone} style={[styles.headerSide, styles.headerEnd]}>
          <Accessibility.Text style={[styles.headerButton, styles.doneButton]}>
            {formatMessage(messages.done)}
          </Accessibility.Text>
        </Accessibility.Button>
      ) : (
        <Accessibility.View style={styles.headerSide} />
      )}
    </Accessibility.View>
  );
}
