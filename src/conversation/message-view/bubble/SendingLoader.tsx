import {type ReactNode, useEffect} from 'react';
import {View} from 'react-native';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {animationCompat} from '../../../ui-foundation/animation/animationCompat';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {messagesViewVariables} from '../messagesViewStyles';

const ICON_SIZE = 12;
const OPENING = 400;

const {animatedViews, easing, interpolate, sharedValue, timing} = animationCompat;

const styles = StyleSheet.create({
  container: {alignSelf: 'flex-end', overflow: 'hidden', marginTop: 6},
  icon: {height: ICON_SIZE, lineHeight: ICON_SIZE},
});

function SlideOpen({children}: {children: ReactNode}) {
  const progress = sharedValue(0);
  useEffect(() => {
    timing(progress, {
      toValue: 1,
      duration: OPENING,
      easing: easing.out(easing.ease),
      useNativeDriver: false,
    });
  }, [progress]);
  const height = interpolate(progress, {inputRange: [0, 1], outputRange: [0, ICON_SIZE]});
  return <animatedViews.View style={[styles.container, {height}]}>{children}</animatedViews.View>;
}

/** The message is on its way. Under one that was just written it slides open. */
export function SendingLoader({slidesOpen}: {slidesOpen: boolean}) {
  const icon = (
    <Icon
      name={ICON_NAMES.LOADING}
      testId={testConstants.loader}
      size={ICON_SIZE}
      color={messagesViewVariables.legibleTextColor}
      style={styles.icon}
    />
  );
  return slidesOpen ? <SlideOpen>{icon}</SlideOpen> : <View style={styles.container}>{icon}</View>;
}
