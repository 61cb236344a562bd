import {type ComponentProps, memo} from 'react';
import {View} from 'react-native';
import {hostModules} from '../../platform/host/hostModules';
import {MessengerView} from './MessengerView';

const dismiss = () => hostModules.RootPresenter?.dismiss?.();

/** The messenger as a native host presents it: closing it ends the presentation. */
export const MessengerRootView = memo(function MessengerRootView(
  props: ComponentProps<typeof MessengerView>,
) {
  return (
    <View style={{flex: 1}}>
      <MessengerView {...props} onDismiss={dismiss} />
    </View>
  );
});
