/*
 * Draws the top of the home screen from the `homeScreen.header` part of the configuration: a logo,
 * a title with a description, and the action buttons. The parts read their own data from contexts,
 * so the header only arranges them by orientation. Its outer container reports its layout to the
 * parent, which can size other things by the header's height.
 */
import {type LayoutChangeEvent, View} from 'react-native';
import {ApplicationConfig} from '../core/config/applicationConfig';
import {headingSettings} from '../ui-foundation/a11y/heading';
import {A11Y_MESSAGES} from '../ui-foundation/a11y/messages';
import {testConstants} from '../ui-foundation/a11y/testIds';
import {useApplicationConfig, useOtherConfigs} from '../ui-foundation/contexts/ApplicationConfigContext';
import {useOrientation} from '../ui-foundation/contexts/orientation';
import {useFormattedDynamicMessage, useIntl} from '../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../ui-foundation/kit/accessible/Accessibility';
import {useImageDimensions} from '../ui-foundation/kit/images/useImageDimensions';
import {useThemedMediaUrl} from '../ui-foundation/theme/themedMedia';
import {HomeHeaderActions} from './actions/HomeHeaderActions';
import {homeStyles as styles, homeVariables as variables} from './homeStyles';

/** The brand's picture at a fixed height; a square until its proportions are known. */
function Logo() {
  const {formatMessage} = useIntl();
  const name = ApplicationConfig.getAccountDisplayName(useApplicationConfig()) ?? '';
  const url = useThemedMediaUrl()(useOtherConfigs()?.homeScreen?.header, 'logo');
  // Called before the return below even without a url, since hooks must run in the same order on
  // every render.
  const {imageDimensions} = useImageDimensions({url});
  // The empty view keeps the logo's place as first child beside the buttons.
  if (!url) return <View />;

  const {logoHeight: height} = variables;
  const {width = 0, height: naturalHeight = 0} = imageDimensions ?? {};
  // A picture of 300 by 100 has the ratio 3, so at a height of 40 it becomes 120 wide. If either
  // side is missing or 0 the ratio is 1, which avoids a division by zero and a logo without width.
  const ratio = width && naturalHeight ? width / naturalHeight : 1;
  return (
    <Accessibility.NetworkImage
      source={{uri: url}}
      renderLoader={() => <View />}
      resizeMode="contain"
      style={[styles.logoImage, {height, width: ratio * height}]}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_brandLogo, {name})}}
    />
  );
}

/**
 * Title and description are independent: one that is empty is left out, and the other is still
 * drawn. Only the title is marked as a heading, of level 1.
 */
function Texts() {
  const intl = useIntl();
  const getText = useFormattedDynamicMessage();
  const header = useOtherConfigs()?.homeScreen?.header;
  const title = getText(header, 'title');
  const description = getText(header, 'description');
  return (
    <>
      {title && (
        <Accessibility.Text
          id={testConstants.title}
          style={styles.title}
          accessibilityConfig={{
            ...headingSettings(intl, 1),
            accessibilityLabel: title,
          }}
        >
          {title}
        </Accessibility.Text>
      )}
      {description && (
        <Accessibility.Text id={testConstants.description} style={styles.description}>
          {description}
        </Accessibility.Text>
      )}
    </>
  );
}

/** Logo, greeting, and what can be done with all conversations at once. */
export function HomeHeader({onLayout}: {onLayout: (event: LayoutChangeEvent) => void}) {
  const {isLandscape} = useOrientation();
  // Landscape puts everything into one row to save height; portrait puts the texts below the logo
  // and buttons. The two branches have different root elements, so turning the device mounts the
  // parts anew and drops their local state.
  return (
    <Accessibility.View
      id={testConstants.homeHeaderContainer}
      style={styles.headerContainer}
      onLayout={onLayout}
    >
      {isLandscape ? (
        <View style={styles.headerRow}>
          <Logo />
          <View style={styles.headerInfoContainer}>
            <Texts />
          </View>
          <HomeHeaderActions />
        </View>
      ) : (
        <>
          <View style={styles.logoContainer}>
            <Logo />
            <HomeHeaderActions />
          </View>
          <Texts />
        </>
      )}
    </Accessibility.View>
  );
}
