/*
 * Shows what stands in for content that has yet to arrive: the two loaders, and shimmering shapes.
 * It holds no state.
 */
import {View} from 'react-native';
import {DotsLoader} from '../../../src/ui-foundation/kit/motion/DotsLoader';
import {Loader} from '../../../src/ui-foundation/kit/motion/Loader';
import {ShimmerView} from '../../../src/ui-foundation/kit/motion/ShimmerView';
import {Example, Sheet} from './Sheet';

/**
 * The shimmer example imitates a list row, with a round picture of 36 (radius 18) beside three
 * lines of text. The last line is shorter, as the end of a paragraph would be. Since 180 occurs
 * twice, the widths could not serve as keys.
 */
export const Waiting = () => (
  <Sheet title="Waiting">
    <Example name="DotsLoader, Loader">
      <View style={{flexDirection: 'row', gap: 30, alignItems: 'center'}}>
        <DotsLoader />
        <Loader />
        <Loader size="large" />
      </View>
    </Example>
    <Example name="ShimmerView">
      <View style={{flexDirection: 'row', gap: 12}}>
        <ShimmerView containerStyle={{width: 36, height: 36, borderRadius: 18}} />
        <View style={{gap: 12, paddingTop: 4}}>
          {[180, 180, 110].map((width, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: placeholders are nothing but their places
            <ShimmerView key={index} containerStyle={{width, height: 6, borderRadius: 2}} />
          ))}
        </View>
      </View>
    </Example>
  </Sheet>
);
