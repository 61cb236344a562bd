import type {ComponentProps} from 'react';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {AlertBoxHost} from '../../ui-foundation/kit/overlays/AlertBoxHost';
import {BaseBottomSheet, ORIENTATION_TYPES} from '../../ui-foundation/kit/overlays/BaseBottomSheet';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {InAppNotificationBanner} from '../banners/InAppNotificationBanner';

type BottomSheetProps = ComponentProps<typeof BaseBottomSheet>;

const styles = StyleSheet.generate(({colors}) => ({
  // In dark mode the line alone sets it off from the dimmed screen.
  sheet: {
    flexShrink: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderGray,
    backgroundColor: colors.backgroundPrimary,
  },
  safeArea: {maxHeight: '90%'},
}));

function BottomSheetView({backdropAccessibilityConfig, sheetStyle, ...props}: BottomSheetProps) {
  const intl = useIntl();
  const {formatMessage} = intl;
  return (
    <BaseBottomSheet
      safeAreaStyle={styles.safeArea}
      sheetStyle={[styles.sheet, sheetStyle]}
      supportedOrientations={Object.values(ORIENTATION_TYPES)}
      backdropAccessibilityConfig={[
        {
          accessibilityRole: accessibilityRoles.button,
          accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_goBack),
          accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_closesPicker),
        },
        backdropAccessibilityConfig,
      ]}
      // Those that stand among the scenes would lie under the sheet.
      overlay={
        <>
          <InAppNotificationBanner />
          {props.holdsInput && <AlertBoxHost intl={intl} overlay={<InAppNotificationBanner />} />}
        </>
      }
      {...props}
    />
  );
}

/** The messenger's sheet: it leaves a strip of the screen below free, and its backdrop can be read aloud. */
export const BottomSheet = Object.assign(BottomSheetView, {ORIENTATION_TYPES});
