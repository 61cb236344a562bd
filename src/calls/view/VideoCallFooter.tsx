/*
 * Draws what lies along the bottom of the call: a banner about the person on the full screen, when
 * there is one, and the call controls beneath it. The banner chooses between a name, a name with a
 * mute notice, and a bare mute icon, while the controls' props are handed on as they come.
 */
import {View} from 'react-native';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {type CallControlsProps, VideoCallControls} from './CallControls';

const messages = defineMessages({personIsOnMute: '{name} is on mute'});

/** Who fills the screen. Without a name only that they are muted is shown. */
export interface FullScreenPerson {
  name?: string;
  isMuted: boolean;
}

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  footer: {position: 'absolute', bottom: 0, left: 0, right: 0, alignItems: 'center'},
  banner: {
    paddingVertical: 4,
    paddingHorizontal: 16,
    marginBottom: 40,
    marginHorizontal: 16,
    borderRadius: 14,
    backgroundColor: colors.translucentColor,
  },
  bannerText: {...textTypes.body_S_light, color: colors.white, textAlign: 'center'},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

function Banner({name, isMuted}: FullScreenPerson) {
  const {formatMessage} = useIntl();
  // With no name and an open microphone there is nothing to tell, so not even an empty translucent
  // box is drawn. An empty string counts as no name here.
  if (!name && !isMuted) return null;
  return (
    <Accessibility.View style={styles.banner} accessibilityConfig={UNSPOKEN}>
      {name ? (
        <Accessibility.Text style={styles.bannerText}>
          {isMuted ? formatMessage(messages.personIsOnMute, {name}) : name}
        </Accessibility.Text>
      ) : (
        <Icon name="solidnoaudio" size={11} color={variables.white} />
      )}
    </Accessibility.View>
  );
}

export function VideoCallFooter({
  person,
  controls,
}: {
  person?: FullScreenPerson;
  controls: CallControlsProps;
}) {
  // The footer spans the full width over the picture. `box-none` lets a press beside the banner
  // and the buttons reach what is underneath, while the children still take their own.
  return (
    <View style={[styles.footer, {pointerEvents: 'box-none'}]}>
      {person && <Banner {...person} />}
      <VideoCallControls {...controls} />
    </View>
  );
}
