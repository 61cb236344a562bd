/*
 * Draws the configured logo in a header and gives it a label for screen readers. The same `header`
 * record decides whether there is a logo at all and supplies its URL. That URL goes to a hook that
 * measures the picture, and the measured ratio turns the themed width into a height. The picture
 * is therefore laid out twice: first with the fallback height, then again once its dimensions
 * arrive.
 */
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {useApplicationConfig, useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {useImageDimensions} from '../../ui-foundation/kit/images/useImageDimensions';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {toPoints} from '../../ui-foundation/kit/styles/styleUtils';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';

const variables = StyleSheet.generateVariables(({styles}) => ({width: styles.header.logo.width}));

const styles = StyleSheet.create({container: {justifyContent: 'center'}, logo: {marginRight: 8}});

/** The brand's picture in its own proportions; a square until they are known. */
export function BrandLogo() {
  const header = useOtherConfigs()?.homeScreen?.header ?? {};
  const name = ApplicationConfig.getAccountDisplayName(useApplicationConfig()) ?? '';
  const {formatMessage} = useIntl();
  const url = useThemedMediaUrl()(header, 'logo');
  // This hook and the layout hook below stand before the early return, because React needs the
  // same hooks in the same order on each render. Without a logo there is nothing to measure, so
  // the hook gets undefined.
  const {imageDimensions} = useImageDimensions({url: header.logo ? url : undefined});

  const {width: messengerWidth} = useMessengerLayout();

  if (!header.logo) return null;
  const width = toPoints(variables.width, messengerWidth);
  // A width of 120 and a picture of 300 by 100 give 120 * 100 / 300 = 40. The test also catches a
  // dimension of zero, which would otherwise divide by zero or flatten the logo.
  const height =
    imageDimensions?.width && imageDimensions.height
      ? (width * imageDimensions.height) / imageDimensions.width
      : width;
  return (
    <Accessibility.View
      style={styles.container}
      accessibilityConfig={{
        accessible: true,
        accessibilityRole: accessibilityRoles.image,
        importantForAccessibility: 'yes',
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_brandLogo, {name}),
      }}
    >
      <NetworkImage
        source={{uri: url}}
        resizeMode="contain"
        renderLoader={() => null}
        style={[styles.logo, {width, height}]}
      />
    </Accessibility.View>
  );
}
