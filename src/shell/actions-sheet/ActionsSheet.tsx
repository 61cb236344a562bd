/*
 * Shows the options that reach its registered host in a bottom sheet, and reports what was chosen.
 * A press stores the action and starts the closing; the action then runs at once on Android, and
 * on iOS after the sheet has gone. The choice and the done flag are refs, since a second press or
 * the end of the closing must see them before the next draw.
 */
import {useMemo, useRef, useState} from 'react';
import type {View} from 'react-native';
import {keyboard} from '../../platform/input/keyboard';
import {platform} from '../../platform/platform';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import type {BottomSheetHandle} from '../../ui-foundation/kit/overlays/BaseBottomSheet';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {ActionList} from '../sheets/ActionList';
import type {SheetAction} from '../sheets/actions';
import {BottomSheet} from '../sheets/BottomSheet';
import {type ActionsSheetHost, type ActionsSheetOptions, actionsSheetHosts} from './showActionsSheet';

/**
 * A label of 30 characters is shown whole; one of 31 is cut to 27 and three dots.
 */
const LONGEST_LABEL = 30;
/** Of the screen. Held sideways, a phone has no room to leave free. */
const HIGHEST = {portrait: 3 / 5, landscape: 9 / 10};

const styles = StyleSheet.generate(({metrics}) => ({
  backdrop: {backgroundColor: 'rgba(0,0,0,0.4)'},
  sheet: {paddingTop: 8, paddingBottom: 8 + metrics.footerExtraHeight},
}));

/** Where `showActionsSheet` lists its actions; it stands once in the messenger. */
export function ActionsSheet() {
  const [options, setOptions] = useState<ActionsSheetOptions>({});
  const latest = useLatest(options);
  const {formatMessage} = useIntl();
  const {dimensions, isLandscape} = useOrientation();
  // On a screen 800 high, an upright sheet may take 480; on one 400 high, held sideways, 360.
  const highest = isLandscape ? HIGHEST.landscape : HIGHEST.portrait;
  const setFocus = useSetAccessibilityFocus();
  const sheet = useRef<BottomSheetHandle>(null);
  const firstRow = useRef<View>(null);
  const chosen = useRef<SheetAction>(undefined);
  const isDone = useRef(false);

  const host = useMemo<ActionsSheetHost>(
    () => ({
      show(next) {
        keyboard.dismiss();
        chosen.current = undefined;
        // The same component serves each opening, so without this reset the next sheet would
        // ignore every press.
        isDone.current = false;
        // Set by hand as well as through the state, so that a callback that comes before the next
        // draw already finds the new options.
        latest.current = next;
        setOptions(next);
        sheet.current?.show();
      },
      hide() {
        // Drops a choice that still waits for the sheet to close, so onClosed has nothing to run.
        chosen.current = undefined;
        sheet.current?.hide();
      },
    }),
    [latest],
  );
  actionsSheetHosts.useRegister(host);

  const runChosen = () => {
    const action = chosen.current;
    // Emptied before the handler is called: on Android onClosed comes here again after choose and
    // must not run the action twice.
    chosen.current = undefined;
    if (action) latest.current.handleAction?.(action);
  };
  const choose = (action: SheetAction) => {
    // A quick second press can come before the sheet is drawn as closing.
    if (isDone.current) return;
    isDone.current = true;
    chosen.current = action;
    sheet.current?.hide();
    // iOS cannot present anything else, such as a picker, before the sheet has gone.
    if (platform.isAndroid) runChosen();
  };

  const onOpened = () => {
    latest.current.onShow?.();
    // The focus of a screen reader moves to the first row only once the sheet is open, and
    // onClosed returns it to buttonRef.
    setFocus(firstRow);
  };
  const onClosed = () => {
    const {onDismiss, buttonRef} = latest.current;
    onDismiss?.();
    runChosen();
    setFocus(buttonRef);
  };

  const {actions, closeMenuAccessibilityLabel} = options;
  return (
    <BottomSheet
      ref={sheet}
      onOpenFinish={onOpened}
      onCloseFinish={onClosed}
      onRequestClose={host.hide}
      backdropStyle={styles.backdrop}
      backdropAccessibilityConfig={{
        accessibilityLabel: closeMenuAccessibilityLabel ?? formatMessage(A11Y_MESSAGES.a11y_closeMenu),
        accessibilityHint: undefined,
      }}
      sheetStyle={[styles.sheet, {maxHeight: highest * dimensions.height}]}
    >
      <ActionList
        actions={actions}
        handleAction={choose}
        longestLabel={LONGEST_LABEL}
        firstItemRef={firstRow}
        contentStyle={null}
      />
    </BottomSheet>
  );
}
