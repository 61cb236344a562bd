import type {ReactNode} from 'react';
import {View} from 'react-native';
import {type CssGradient, getLinearGradientProps} from '../styles/linearGradient';
import {StyleSheet} from '../styles/StyleSheet';
import {GradientView} from './GradientView';

interface AppBackgroundProps {
  gradients?: CssGradient;
  /** Where there is no gradient that can be drawn. */
  backgroundColor?: string;
  children?: ReactNode;
}

/** Fills its area with the gradient, else with the colour. */
export function AppBackground({gradients, backgroundColor, children}: AppBackgroundProps) {
  const fill = children ? {flex: 1} : StyleSheet.absoluteFill;
  return getLinearGradientProps({cssGradient: gradients}) ? (
    <GradientView gradients={gradients} style={[fill, {backgroundColor}]}>
      {children}
    </GradientView>
  ) : (
    <View style={[fill, {backgroundColor}]}>{children}</View>
  );
}
