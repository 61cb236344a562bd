/*
 * Fills the screen with a header, a loader and a short text while there is nothing to use yet. It
 * holds no state and does not end by itself: whoever renders it has to take it away.
 */
import {View} from 'react-native';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useDismissRootPresenter} from '../contexts/dismissal';
import {SceneHeader} from '../header/SceneHeader';
import {useGoBackHandler} from '../useGoBackHandler';

const messages = defineMessages({loading: 'Loading'});

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  screen: {flex: 1, backgroundColor: colors.backgroundPrimary},
  content: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, gap: 12},
  text: {...textTypes.body_S_light, color: colors.textPrimary},
}));

/** Shown while the messenger changes over to another user. */
export function LoadingScreen() {
  // The header's back button and the go-back handler share this function, so both ways out do the
  // same.
  const dismiss = useDismissRootPresenter();
  useGoBackHandler(dismiss);
  return (
    <View style={styles.screen}>
      <SceneHeader onBackPress={dismiss} />
      <View style={styles.content}>
        <Loader />
        <FormattedMessage {...messages.loading} style={styles.text} />
      </View>
    </View>
  );
}
