/*
 * Lays out a call around the pictures passed as children. Until the call is connected a loader
 * takes their place, and the expanded view adds the footer, the minimise button and the audio
 * button. The device picker is rendered in both views, and a local hook holds whether it is open,
 * logs what the user does with it and returns the focus afterwards. The view state itself belongs
 * to the parent and is changed through onToggleViewDimensions.
 */
import {type ReactNode, useRef, useState} from 'react';
import {Animated, View} from 'react-native';
import {screenReader} from '../../platform/accessibility/screenReader';
import {platform} from '../../platform/platform';
import {useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {DRAGGABLE_VIEW_STATE} from '../../ui-foundation/kit/overlays/draggableView';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {AudioDevicePicker, AudioDeviceSelectorAction, type CallAudioDevices} from './AudioDevicePicker';
import {CallConnectingLoader} from './CallConnectingLoader';
import type {CallControlsProps} from './CallControls';
import {MinimizeCallButton} from './MinimizeCallButton';
import {useHardwareBackPress} from './useHardwareBackPress';
import type {Shapes} from './useShapes';
import {type FullScreenPerson, VideoCallFooter} from './VideoCallFooter';
import type {InCallViewProps} from './VideoCallScreenContainer';

const {EXPANDED_VIEW, MINIFIED_VIEW} = DRAGGABLE_VIEW_STATE;
const EDGES = ['left', 'right', 'bottom'] as const;

const styles = StyleSheet.generate(({colors}) => ({
  area: {flex: 1, backgroundColor: colors.videoBackgroundColor},
  content: {flex: 1},
}));

interface InCallLayoutProps
  extends Pick<InCallViewProps, 'draggableViewState' | 'onToggleViewDimensions' | 'minifyButtonRef'> {
  isConnected: boolean;
  controls: CallControlsProps;
  audioDevices: CallAudioDevices;
  /**
   * Taken from the picker's own props, so the two types cannot drift apart. Left out, the picker
   * falls back to its default naming.
   */
  labelOfDevice?: Parameters<typeof AudioDevicePicker>[0]['labelOf'];
  /** Named above the controls. */
  fullScreenPerson?: FullScreenPerson;
  shapes: Shapes;
  /** The pictures of those who take part. */
  children: ReactNode;
}

/** What the user sees and touches during a call, whoever the provider is. Minimised only the pictures are left. */
export function InCallLayout({
  draggableViewState,
  onToggleViewDimensions,
  minifyButtonRef,
  isConnected,
  controls,
  audioDevices,
  labelOfDevice,
  fullScreenPerson,
  shapes,
  children,
}: InCallLayoutProps) {
  const isExpanded = draggableViewState === EXPANDED_VIEW;
  const picker = useDevicePicker(audioDevices, draggableViewState);
  const logCustomer = useCustomerVideoLogger(draggableViewState);

  // Depends on isConnected alone, so minimising or expanding the call later does not move the
  // focus again.
  useUpdateEffect(() => {
    // A screen reader was at "Connecting...". A phone finds the next place by itself.
    if (isConnected && platform.isWeb) screenReader.focusIfFree(minifyButtonRef);
  }, [isConnected]);

  // Minimised, the press is declined with false and changes nothing. The check also matters for
  // the toggle below it, which would otherwise make a small view large again. In the expanded view
  // the call is made small, not ended, and true says that the press was used.
  useHardwareBackPress(() => {
    if (draggableViewState === MINIFIED_VIEW) return false;
    logCustomer('Call dialog minimized due to press of device back button');
    onToggleViewDimensions();
    return true;
  });

  // The small view gets no safe area insets, as it does not reach the edges of the screen. The
  // picker stands outside the expanded block, so it stays mounted, with its ref to the sheet, when
  // the call is minimised.
  return (
    <SafeAreaView edges={isExpanded ? EDGES : []} style={styles.area}>
      <View style={styles.content}>
        {isConnected ? (
          children
        ) : (
          <Animated.View style={[styles.content, shapes.ownSize, {pointerEvents: 'none'}]}>
            <CallConnectingLoader draggableViewState={draggableViewState} />
          </Animated.View>
        )}
        {isExpanded && (
          <>
            <VideoCallFooter person={fullScreenPerson} controls={controls} />
            <MinimizeCallButton buttonRef={minifyButtonRef} onToggleViewDimensions={onToggleViewDimensions} />
            {audioDevices.selected && (
              <AudioDeviceSelectorAction
                device={audioDevices.selected}
                buttonRef={picker.buttonRef}
                onPress={picker.open}
              />
            )}
          </>
        )}
        <AudioDevicePicker
          devices={picker.devices}
          labelOf={labelOfDevice}
          isShown={picker.isShown}
          onBackKey={picker.onBackKey}
          onDismiss={picker.onDismiss}
        />
      </View>
    </SafeAreaView>
  );
}

/**
 * Wraps the devices so that a choice also closes the sheet, and keeps the open state here, as the
 * picker has none of its own.
 */
function useDevicePicker(
  audioDevices: CallAudioDevices,
  draggableViewState: InCallLayoutProps['draggableViewState'],
) {
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const buttonRef = useRef<View>(null);
  const [isShown, setShown] = useState(false);
  return {
    buttonRef,
    isShown,
    devices: {
      ...audioDevices,
      // Passes the choice on first, then asks the sheet to close. The picker's effect hides it,
      // and onDismiss follows once it has gone.
      onSelect(device: Parameters<CallAudioDevices['onSelect']>[0]) {
        audioDevices.onSelect(device);
        setShown(false);
      },
    },
    open() {
      logCustomer('User opened the audio device type selection picker');
      setShown(true);
    },
    onBackKey() {
      logCustomer('User cancelled the audio device type selection by pressing device back button');
      setShown(false);
    },
    // Runs after every way of closing. If the sheet was closed directly, isShown is still true
    // here and the closing is logged; after a choice or the back button it is false already, so
    // nothing is logged twice.
    onDismiss() {
      // A choice or the back button has closed it otherwise, and has said so.
      if (isShown) logCustomer('User closed the audio device type selection picker');
      setAccessibilityFocus(buttonRef);
      // Needed when the sheet closed by itself: with isShown left at true, the next open() would
      // change nothing and the sheet would stay away.
      setShown(false);
    },
  };
}
