import {Icon} from '../../icons/Icon';
import {StyleSheet} from '../styles/StyleSheet';

const variables = StyleSheet.generateVariables(({colors, on}) => ({color: on.sheet(colors.buttonTint)}));

/** Marks the chosen one of several. */
export const TickIcon = () => <Icon name="tickmark" size={16} color={variables.color} />;
