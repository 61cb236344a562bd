import {memo, useEffect, useMemo, useState} from 'react';
import {View} from 'react-native';
import {CustomizationConfig} from '../../../core/customisation/customizationConfig';
import {canFindLocation} from '../../../media/location/useCurrentLocation';
import {getMediaActions} from '../../../media/picking/mediaActions';
import {useIsCallInProgress} from '../../../shell/contexts/overlays';
import {isAttachmentDisabled} from '../../../sync/landing';
import {
  useApplicationConfig,
  useOtherConfigs,
} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {useOrientation} from '../../../ui-foundation/contexts/orientation';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {AttachmentButton} from '../../composer/buttons/AttachmentButton';
import {SendButton} from '../../composer/buttons/SendButton';
import {ShareLocationButton} from '../../composer/buttons/ShareLocationButton';
import {COMPOSER_ACTIONS} from '../../composer/composerActions';
import {composerInputVariables} from '../../composer/inputToolbarStyles';
import type {ComposerProps} from '../../composer/types';
import {CharactersLeft} from './CharactersLeft';

const styles = StyleSheet.create({
  area: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end'},
  narrowArea: {flexDirection: 'column', alignItems: 'flex-end'},
  buttons: {flexDirection: 'row', alignItems: 'center'},
});

/** How wide the window has to be, by the size of the letters, for the count to stand beside the buttons. */
const ROOM_FOR_COUNT = 24;

/** Time for the second press of somebody who presses twice. */
const STAYS_FOR = 300;

/** What is no longer needed stays for a moment, so that nothing else gets a press that was meant for it. */
function useLingering(isNeeded: boolean): boolean {
  const [isThere, setThere] = useState(isNeeded);
  useEffect(() => {
    if (isNeeded) return setThere(true);
    const timer = setTimeout(() => setThere(false), STAYS_FOR);
    return () => clearTimeout(timer);
  }, [isNeeded]);
  return isNeeded || isThere;
}

/** What stands after the text input: how much may still be typed, and the ways to attach and to send. */
export const SendArea = memo(function SendArea(props: ComposerProps) {
  const {
    conversationId,
    disableInput,
    isConversationClosed,
    isSendEnabled,
    disableAttachment,
    text = '',
  } = props;
  const intl = useIntl();
  const applicationConfig = useApplicationConfig();
  const composerActions = CustomizationConfig.getChatMessageComposerActions(useOtherConfigs());
  const isVideoCallInProgress = useIsCallInProgress();
  const mediaActions = useMemo(
    () => getMediaActions({intl, applicationConfig, isVideoCallInProgress}),
    [intl, applicationConfig, isVideoCallInProgress],
  );
  // Looking for packages that are missing is too slow for each letter that is typed.
  const canFind = useMemo(canFindLocation, []);
  const canSendLocation =
    canFind && Boolean(composerActions?.some(({type}) => type === COMPOSER_ACTIONS.LOCATION));
  const canAttach = !isAttachmentDisabled() && mediaActions.length > 0;
  const {width} = useOrientation().dimensions;
  const isNarrow = width < ROOM_FOR_COUNT * (composerInputVariables.textInputStyle.fontSize ?? 0);
  const showSend = useLingering((!canSendLocation && !canAttach) || Boolean(isSendEnabled) || text !== '');

  if (disableInput || isConversationClosed) return <View />;
  return (
    <View style={[styles.area, isNarrow && styles.narrowArea]}>
      <CharactersLeft text={text} maxCharacters={props.maxCharacters} />
      <View style={styles.buttons}>
        {canSendLocation && <ShareLocationButton conversationId={conversationId} />}
        {canAttach && <AttachmentButton actions={mediaActions} disableAttachment={disableAttachment} />}
        {showSend && <SendButton {...props} />}
      </View>
    </View>
  );
});
