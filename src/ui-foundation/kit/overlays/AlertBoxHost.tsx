import {
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {Pressable, type StyleProp, View, type ViewStyle} from 'react-native';
import {hiddenFromScreenReader} from '../../../platform/accessibility/accessibility';
import {hardwareBack} from '../../../platform/input/hardwareBack';
import {keyboard} from '../../../platform/input/keyboard';
import {holdFocus} from '../../../platform/input/modalFocus';
import {platform} from '../../../platform/platform';
import {MessengerLayoutContext} from '../../contexts/messengerLayout';
import type {IntlFormatter} from '../../intl/types';
import {isColorDark} from '../../theme/colors';
import {StyleSheet} from '../styles/StyleSheet';
import {type AlertBoxOptions, alertHosts, coverWithAlert} from './AlertBox';
import {AlertBoxContent} from './AlertBoxContent';
import {PressShield} from './PressShield';

const styles = StyleSheet.generate(({styles: theme}) => {
  const shades = theme.alert.backdrop.backgroundColor;
  const isBodyDark = isColorDark(theme.chatConversation.body.backgroundColor);
  return {
    backdrop: {
      ...StyleSheet.absoluteFill,
      backgroundColor: isBodyDark ? shades.light : shades.dark,
      alignItems: 'center',
      justifyContent: 'center',
    },
    // An open alert lies above calls and co-browsing, or nobody could answer it.
    layer: {...StyleSheet.absoluteFill, zIndex: 1000, elevation: 1000},
  };
});

const NO_ALERT: AlertBoxOptions = {};

interface AlertBoxHostProps {
  intl: IntlFormatter;
  /** Lies over the dialog. */
  overlay?: ReactNode;
}

/** Where the messenger's one dialog appears. It stays mounted and draws nothing while no dialog is open. */
export function AlertBoxHost({intl, overlay}: AlertBoxHostProps) {
  const [alert, setAlert] = useState({isShown: false, options: NO_ALERT});
  const {isShown, options} = alert;
  const latest = useRef(options);
  const isOpen = useRef(false);
  const dismissals = useRef<(() => void)[]>([]);

  const host = useMemo(
    () => ({
      show(next: AlertBoxOptions) {
        latest.current = next;
        isOpen.current = true;
        setAlert({isShown: true, options: next});
      },
      /** False when it was closed before: a quick second press can come before the dialog is gone. */
      hide(): boolean {
        if (!isOpen.current) return false;
        isOpen.current = false;
        const {onDismiss} = latest.current;
        if (onDismiss) dismissals.current.push(onDismiss);
        setAlert(known => ({...known, isShown: false}));
        return true;
      },
    }),
    [],
  );
  alertHosts.useRegister(host);

  // When the sheet around it closes, the question is asked again on what lies below.
  useEffect(
    () => () => {
      if (isOpen.current) alertHosts.current()?.show(latest.current);
    },
    [],
  );

  // The dialog has gone by the time its owner is told.
  useEffect(() => {
    for (const onDismiss of dismissals.current.splice(0)) onDismiss();
  });

  useEffect(() => {
    if (!isShown) return;
    // An iPhone's would cover the buttons.
    keyboard.dismiss();
    return hardwareBack.subscribe(() => {
      host.hide();
      return true;
    });
  }, [isShown, host]);

  useEffect(() => (isShown ? coverWithAlert() : undefined), [isShown]);

  const layer = useRef<View>(null);
  const descriptionId = useId();
  const rootRef = useContext(MessengerLayoutContext)?.rootRef;
  // Before the content takes the focus from where it is to return.
  useLayoutEffect(() => (isShown ? holdFocus(layer, rootRef) : undefined), [isShown, rootRef]);

  // What lies below is as little meant by a second press as the dialog was.
  if (!isShown) return options === NO_ALERT ? null : <PressShield />;
  return (
    <View
      ref={layer}
      role="alertdialog"
      aria-modal
      aria-label={platform.isWeb ? options.title : undefined}
      {...{'aria-describedby': descriptionId}}
      style={styles.layer as StyleProp<ViewStyle>}
    >
      <Pressable
        {...hiddenFromScreenReader(true)}
        tabIndex={-1}
        style={styles.backdrop as StyleProp<ViewStyle>}
        onPress={options.dismissOnBackgroundTap ? host.hide : undefined}
      />
      <View
        style={
          [
            styles.backdrop,
            {backgroundColor: 'transparent', pointerEvents: 'box-none'},
          ] as StyleProp<ViewStyle>
        }
      >
        <AlertBoxContent {...options} descriptionId={descriptionId} close={host.hide} intl={intl} />
      </View>
      <PressShield over={options} />
      {overlay}
    </View>
  );
}
