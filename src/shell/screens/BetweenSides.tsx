import type {ViewProps} from 'react-native';
import {type Edges, SafeAreaView, WIDER_SIDES} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useIfLandscape} from '../contexts/landscape';

const ALL_BUT_TOP: Edges = {...WIDER_SIDES, bottom: 'additive'};

const styles = StyleSheet.generate(({styles}) => ({
  landscape: {paddingHorizontal: styles.homeScreen.landscapeContainer.horizontalSpacing},
}));

interface BetweenSidesProps extends ViewProps {
  /** Also clear of what lies along the bottom. */
  isAboveBottom?: boolean;
}

/**
 * Keeps clear of what covers the sides of a phone that lies, and of the space that the theme leaves there. On iPhones that
 * is the same space, so the wider one counts, and not both.
 */
export function BetweenSides({isAboveBottom, style, ...props}: BetweenSidesProps) {
  const {ifLandscape} = useIfLandscape();
  const edges = isAboveBottom ? ALL_BUT_TOP : WIDER_SIDES;
  return <SafeAreaView edges={edges} style={[style, ifLandscape(styles.landscape, undefined)]} {...props} />;
}
