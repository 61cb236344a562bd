/*
 * Draws a document as a row with an icon and a name, and wraps it in a button when it may be
 * pressed. The hook fetches the document as soon as the row is shown. Its flag drives both the
 * loader over the row and the button's disabled state, so a press opens nothing until that first
 * fetch has ended, whether it succeeded or not.
 */
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {Attachment} from '../../core/records';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getDocumentIconName} from '../files/documentIcons';
import type {MediaItem} from '../mediaPayload';
import {useDocumentMedia} from './useDocumentMedia';

interface DocumentMediaProps {
  media: MediaItem;
  /** Its `documentType` chooses the icon where the file itself doesn't. */
  attachment: Attachment;
  /** The tile can be pressed. */
  shouldPlayMedia?: boolean;
  onLongPress?: () => void;
  mediaStyle?: StyleProp<ViewStyle>;
}

const messages = defineMessages({document: 'Documents'});
/**
 * One number sets the icon's size, height and line height, so that the three stay equal.
 */
const ICON_SIZE = 24;

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 4,
    paddingHorizontal: 8,
    backgroundColor: colors.backgroundPrimary,
  },
  icon: {height: ICON_SIZE, lineHeight: ICON_SIZE, marginRight: 8},
  name: {...textTypes.body_S_light, color: colors.textPrimary, flexShrink: 1},
  loader: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
}));
/**
 * These colours go to Icon and Loader as props, so they are kept apart from the style objects.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  iconColor: colors.iconPrimary,
  white: colors.white,
}));

/** A document as a line: its kind and its name. A press opens it in one of the device's apps. */
export const DocumentMedia = memo(function DocumentMedia({
  media,
  attachment,
  shouldPlayMedia = false,
  onLongPress,
  mediaStyle,
}: DocumentMediaProps) {
  const {formatMessage} = useIntl();
  const {isDownloadingDocument, openDocumentInFullScreen} = useDocumentMedia(media);
  // An empty filename falls through to the name, and an empty name to the translated word, which
  // `??` would not do. The result also becomes part of the text's id.
  const name = media.filename || (media.name as string | undefined) || formatMessage(messages.document);

  // Both returns below share this element. For the icon, media is spread last, so its fields win
  // over the attachment's wherever both have the same key.
  const tile = (
    <Accessibility.View
      id={testConstants.renderDocument}
      accessibilityConfig={{accessible: true}}
      style={[styles.row, mediaStyle]}
    >
      <Icon
        name={getDocumentIconName({...attachment, ...media})}
        size={ICON_SIZE}
        color={variables.iconColor}
        style={styles.icon}
      />
      <Accessibility.Text id={`document${name}`} numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
        {name}
      </Accessibility.Text>
      {isDownloadingDocument && <Loader size={16} color={variables.white} backgroundStyle={styles.loader} />}
    </Accessibility.View>
  );
  // Without shouldPlayMedia there is no button, so onLongPress has no effect either.
  if (!shouldPlayMedia) return <View>{tile}</View>;
  // The row inside is already the accessible element, so the button steps back from that role. The
  // promise can be dropped because the hook itself answers a failed fetch or opening with an
  // alert.
  return (
    <Accessibility.Button
      accessibilityConfig={{accessible: false}}
      disabled={isDownloadingDocument}
      onPress={() => void openDocumentInFullScreen()}
      onLongPress={onLongPress}
    >
      {tile}
    </Accessibility.Button>
  );
});
