import {Icon} from '../../ui-foundation/icons/Icon';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import type {PreviewPageProps} from './PreviewPage';

const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

export const AudioPage = (_: PreviewPageProps) => (
  <Icon name="solidvolume" size={100} color={variables.white} />
);
