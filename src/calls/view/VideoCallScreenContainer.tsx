/*
 * Frames a call in both sizes and decides what fills the frame: the provider's `InCallView`, or
 * the error view once a first error is known. Errors from the props and from the in-call view meet
 * in `useFirstError`, which also passes the first one on to `onFailed`. Both inner views end the
 * call through one `onEndCall`, which logs, then tracks or announces, and hands over to the owner
 * last. Effects that follow the view state log changes of size, put the keyboard away and open a
 * minimised call that has failed.
 */
import {type ComponentType, type RefObject, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {coveredScene} from '../../platform/accessibility/accessibility';
import {keyboard} from '../../platform/input/keyboard';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useAppStateChange} from '../../ui-foundation/contexts/appStateChange';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {ExpandButton} from '../../ui-foundation/kit/buttons/ExpandButton';
import {useIsUnderAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import type {DraggableContentProps} from '../../ui-foundation/kit/overlays/DraggableMiniView';
import {DRAGGABLE_VIEW_STATE} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useRunningCall} from '../host/runningCall';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import type {ParticipantMap} from '../setup/participantNames';
import {useTrackCallEnd} from '../setup/trackCall';
import {useAnnounceCallEnd} from '../setup/useAnnounceCallEnd';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {VideoCallErrorView} from './VideoCallErrorView';

const {MINIFIED_VIEW, EXPANDED_VIEW} = DRAGGABLE_VIEW_STATE;

export interface InCallViewProps
  extends Pick<DraggableContentProps, 'draggableViewState' | 'animationComponents'> {
  participantMap: ParticipantMap;
  /** The user has hung up, or else the other side. */
  onEndCall: (how?: {callEndedByOtherParticipant: boolean}) => void;
  /** The first error of a call takes the in-call view's place. */
  onError: (error: unknown) => void;
  onToggleViewDimensions: () => void;
  /** For the minimise button. */
  minifyButtonRef: RefObject<View | null>;
}

interface VideoCallScreenContainerProps extends DraggableContentProps, ProviderCallProps {
  InCallView: ComponentType<InCallViewProps>;
  minimisedRef: RefObject<View | null>;
  minifyButtonRef: RefObject<View | null>;
}

const styles = StyleSheet.generate(() => ({
  area: {flex: 1},
  smallArea: {flex: 1, borderRadius: 30, overflow: 'hidden'},
}));

/** The call area, in either size: the call itself, or that it has failed. Its content stays through every change of size. */
export function VideoCallScreenContainer(props: VideoCallScreenContainerProps) {
  const {InCallView, draggableViewState, startExpandAnimation, startShrinkAnimation} = props;
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  const trackCallEnd = useTrackCallEnd();
  const [error, onError] = useFirstError(props);
  const hasFailed = error !== undefined;
  const isMinimised = draggableViewState === MINIFIED_VIEW;
  const isUnderAlert = useIsUnderAlert();
  const {isVideoCall} = useRunningCall();
  const {formatMessage} = useIntl();
  const callType = formatMessage(isVideoCall ? A11Y_MESSAGES.a11y_video : A11Y_MESSAGES.a11y_audio);
  const announceEnd = useAnnounceCallEnd();
  // Lets the effect further down call the newest `startExpandAnimation` without listing it as a
  // dependency, so a new function from the parent doesn't run that effect again.
  const latest = useLatest({startExpandAnimation});

  const onEndCall: InCallViewProps['onEndCall'] = how => {
    // An explicit `false` alone counts as the user's own hang-up. A call without an argument, such
    // as `VideoCallView` makes when its session ends, takes the other branch and is logged as
    // ended by the other participant.
    if (how?.callEndedByOtherParticipant === false) {
      logCustomer('User left video call');
      trackCallEnd();
    } else {
      logCustomer('User left video call on messenger as other participant ended the call');
      // A call that has failed is closed by the user.
      if (!hasFailed) announceEnd();
    }
    // The owner learns that the call is over but not how; that difference is used up above.
    props.onEndCall();
  };

  // A view state that is neither minimised nor expanded makes the press do nothing.
  const onToggleViewDimensions = () => {
    if (isMinimised) startExpandAnimation();
    else if (draggableViewState === EXPANDED_VIEW) startShrinkAnimation();
  };

  // This runs on mount as well, so a call that begins expanded logs that line at once.
  useEffect(() => {
    if (draggableViewState === EXPANDED_VIEW) logCustomer('User has expanded the call dialog.');
    if (draggableViewState === MINIFIED_VIEW) logCustomer('User has minimized the call dialog.');
  }, [draggableViewState, logCustomer]);

  // The content of the small view takes no presses, so the error view could not be closed there; a
  // failure while minimised therefore opens the call. It holds the other way round too: shrinking
  // a call that has already failed opens it again.
  useEffect(() => {
    if (!isMinimised) keyboard.dismiss();
    else if (hasFailed) latest.current.startExpandAnimation();
  }, [isMinimised, hasFailed, latest]);

  // Leaving `active` for whatever state writes the first line, and the second needs a direct step
  // from `background` to `active`. For active, inactive, background, active that makes one line at
  // the first step, none at the second and one at the third.
  useAppStateChange((current, previous) => {
    if (previous === 'active')
      logCustomer('Application was put in background when video call was in progress');
    else if (previous === 'background' && current === 'active')
      logCustomer('Application was launched from background video call was in progress');
  });

  // The error view and the in-call view share one place, so the first failure unmounts
  // `InCallView` and runs its cleanup. The expand button is a sibling of that area and not a
  // child, because the area is closed to touch and covered for screen readers while minimised.
  return (
    <View style={draggableViewState === EXPANDED_VIEW ? styles.area : styles.smallArea}>
      {/* Nothing in the small view can be reached; a tap anywhere opens it. */}
      <View
        style={[styles.area, {pointerEvents: isMinimised ? 'none' : 'auto'}]}
        {...coveredScene(isMinimised || isUnderAlert)}
      >
        {hasFailed ? (
          <VideoCallErrorView onEndCall={onEndCall} />
        ) : (
          <InCallView
            draggableViewState={draggableViewState}
            animationComponents={props.animationComponents}
            participantMap={props.participantMap}
            minifyButtonRef={props.minifyButtonRef}
            onEndCall={onEndCall}
            onError={onError}
            onToggleViewDimensions={onToggleViewDimensions}
          />
        )}
      </View>
      {isMinimised && (
        <ExpandButton
          buttonRef={props.minimisedRef}
          label={formatMessage(A11Y_MESSAGES.a11y_callMinimized, {callType})}
          hint={formatMessage(A11Y_MESSAGES.a11y_callMinimizedHint, {callType})}
          onPress={startExpandAnimation}
        />
      )}
    </View>
  );
}

/** The first error of a call stays, and is told once. */
function useFirstError({
  error: given,
  onFailed,
}: Pick<ProviderCallProps, 'error' | 'onFailed'>): [error: unknown, onError: (error: unknown) => void] {
  const [own, setOwn] = useState<unknown>();
  const first = useRef<unknown>(undefined);
  // The ref is filled during render, so the error shows in the same pass in which it arrives.
  // `??=` keeps the first value that is neither null nor undefined: if the props bring error A and
  // the view later reports B, `own` becomes B but `error` stays A. When both are there at the
  // first chance, the view's own wins.
  first.current ??= own ?? given ?? undefined;
  const error = first.current;
  // With `error` fixed after the first, this runs again only if `onFailed` itself changes, so
  // telling once depends on the caller keeping that function the same.
  useEffect(() => {
    if (error !== undefined) onFailed(error);
  }, [error, onFailed]);
  return [error, setOwn];
}
