/*
 * Supplies two header buttons for the item on show, one that saves it and one that opens a
 * document. Each takes its work and its busy flag from a hook and turns that flag into what the
 * user sees. MediaPreview gives both a key made from the page number, so turning the page mounts
 * new buttons instead of reusing those of the previous item.
 */
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useDocumentMedia} from '../documents/useDocumentMedia';
import {useSaveMedia} from '../files/useSaveMedia';
import type {MediaItem} from '../mediaPayload';

const styles = StyleSheet.create({
  button: {width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center'},
  apart: {marginLeft: 8},
  busy: {opacity: 0.7},
});
const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

/** Saves the shown file. Until the server has it, and while it is being saved, there is a loader in its place. */
export function MediaDownloadButton({mediaItem, isReady}: {mediaItem: MediaItem; isReady: boolean}) {
  const {formatMessage} = useIntl();
  const {isSaving, saveMedia} = useSaveMedia();
  // Both hooks run before this early return, as React needs the same hook order on each render.
  // The loader uses the button's 36 by 36 box, so the header doesn't shift, and with the button
  // gone a second press can't begin another save.
  if (isSaving || !isReady) {
    return (
      <View style={[styles.button, styles.apart]}>
        <Loader color={variables.white} />
      </View>
    );
  }
  return (
    <Accessibility.Button
      borderless
      id={testConstants.mediaDownloadButton}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_download)}}
      hitSlop={15}
      onPress={() => void saveMedia(mediaItem)}
      style={[styles.button, styles.apart]}
    >
      <Icon name={ICON_NAMES.DOWNLOAD} size={25} color={variables.white} />
    </Accessibility.Button>
  );
}

/** Opens the shown document in one of the device's apps. */
export function DocumentViewButton({media, isOwnFile}: {media: MediaItem; isOwnFile: boolean}) {
  const {formatMessage} = useIntl();
  // The caller decides whether the file counts as the user's own. During a download the button
  // stays in place, but it is disabled and dimmed.
  const {isDownloadingDocument, openDocumentInFullScreen} = useDocumentMedia(media, {isOwnFile});
  return (
    <Accessibility.Button
      borderless
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_viewDocument)}}
      disabled={isDownloadingDocument}
      onPress={() => void openDocumentInFullScreen()}
      style={[styles.button, isDownloadingDocument && styles.busy]}
    >
      <Icon name="eye" size={24} color={variables.white} />
    </Accessibility.Button>
  );
}
