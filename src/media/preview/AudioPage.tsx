/*
 * Builds the preview page for an audio item, with player controls above a line of text for a
 * failed recording. Both sit inside one provider, and the failure text takes its state from that
 * provider's context, so it has to stay within it.
 */
import {View} from 'react-native';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useAudioErrorAnnouncement} from '../audio/AudioMedia';
import {AudioPlayerControls} from '../audio/AudioPlayerControls';
import {useAudioContext} from '../audio/TextToSpeechContext';
import {TextToSpeechProvider} from '../audio/TextToSpeechProvider';
import {mediaMessages} from '../views/MediaErrorView';
import type {PreviewPageProps} from './PreviewPage';

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  box: {width: '100%', alignItems: 'center', paddingHorizontal: 16},
  failure: {...textTypes.body_S_light, color: colors.textWhite, textAlign: 'center', marginTop: 12},
}));

function Failure() {
  // The same flag drives the announcement hook and the text, so the two agree. Until the state is
  // FAILED, false is returned and nothing is drawn.
  const hasFailed = useAudioContext().audioState === 'FAILED';
  useAudioErrorAnnouncement(hasFailed);
  return hasFailed && <FormattedMessage {...mediaMessages.mediaLoadingFailed} style={styles.failure} />;
}

/** A recording with a player of its own: it keeps its place while the user looks at other pages. */
export const AudioPage = ({item, currentMessage}: PreviewPageProps) => (
  <TextToSpeechProvider>
    <View style={styles.box}>
      <AudioPlayerControls media={item} currentMessage={currentMessage} />
      <Failure />
    </View>
  </TextToSpeechProvider>
);
