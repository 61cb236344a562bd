/*
 * Draws the top of a category screen: a background, a row with the back button, the texts and
 * perhaps a minimize button, and below it a search bar. The component holds no state of its own;
 * the texts and the search bar's props come from the parent, while the outer style and the
 * safe-area edges come from useHeaderStyles. The background is drawn first so that it lies behind
 * the content that follows it.
 */
import {View} from 'react-native';
import {HeaderBackButton} from '../../shell/header/HeaderBackButton';
import {headerButtonVariables} from '../../shell/header/headerButtons';
import {MinimizeButton} from '../../shell/header/SceneHeader';
import {shouldShowMinimize} from '../../shell/header/shouldShowMinimize';
import {useHeaderStyles} from '../../shell/header/useHeaderStyles';
import {headingSettings} from '../../ui-foundation/a11y/heading';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {AppBackground} from '../../ui-foundation/kit/images/AppBackground';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {SearchBar, type SearchBarProps} from '../../ui-foundation/kit/SearchBar';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {
  getHeaderDescriptionColor,
  getHeaderTitleColor,
  styleVariablesGenerator,
} from '../../ui-foundation/theme/tokens';

const styles = StyleSheet.generate(({styles, colors}) => {
  const {paddingBottom, paddingLeft, paddingRight, buttonGroupGutterWidth, button} = styles.header;
  return {
    header: {paddingBottom, paddingLeft, paddingRight},
    content: {flexGrow: 1, gap: 8, paddingVertical: 8},
    row: {flexGrow: 1, flexDirection: 'row', alignItems: 'center'},
    backButton: {marginLeft: buttonGroupGutterWidth, borderRadius: button.borderRadius},
    texts: {flex: 1},
    title: {
      ...styleVariablesGenerator.withDynamicFont('header.title'),
      color: getHeaderTitleColor(styles, colors),
      textAlign: 'left',
    },
    subTitle: {
      ...styleVariablesGenerator.withDynamicFont('header.description'),
      color: getHeaderDescriptionColor(styles, colors),
      textAlign: 'left',
    },
    search: {paddingHorizontal: 8},
  };
});

interface KnowledgeBaseHeaderProps {
  title?: string;
  subTitle?: string;
  /**
   * Left out, it counts as true, so a parent that wants no search has to pass false.
   */
  displaySearchBar?: boolean;
  searchBarProps?: SearchBarProps;
}

/** The name of a category, and the field to search in it. */
export function KnowledgeBaseHeader({
  title = '',
  subTitle = '',
  displaySearchBar = true,
  searchBarProps,
}: KnowledgeBaseHeaderProps) {
  // The padding styles go in here, headerStyles goes on the outer view, and rowEdges tells the
  // inner safe area which sides to cover.
  const {headerStyles, rowEdges} = useHeaderStyles(styles.header);
  const intl = useIntl();
  const {gradients, backgroundColor} = headerButtonVariables;

  // The label is set after the spread, so it wins over any label among the heading settings. The
  // title is given level 2 and the subtitle level 3, which places it under the title.
  const heading = (level: number, text: string) => ({
    ...headingSettings(intl, level),
    accessibilityLabel: text,
  });

  // The title may take two lines when it stands alone but one when there is a subtitle, so the
  // texts take at most two lines either way.
  return (
    <View style={headerStyles}>
      <AppBackground gradients={gradients} backgroundColor={backgroundColor} />
      <SafeAreaView edges={rowEdges} style={styles.content}>
        <View style={styles.row}>
          <HeaderBackButton containerStyle={styles.backButton} />
          <View style={styles.texts}>
            <Accessibility.Text
              numberOfLines={subTitle ? 1 : 2}
              style={styles.title}
              accessibilityConfig={heading(2, title)}
            >
              {title}
            </Accessibility.Text>
            {subTitle !== '' && (
              <Accessibility.Text
                numberOfLines={1}
                style={styles.subTitle}
                accessibilityConfig={heading(3, subTitle)}
              >
                {subTitle}
              </Accessibility.Text>
            )}
          </View>
          {shouldShowMinimize() && <MinimizeButton />}
        </View>
        {displaySearchBar && (
          <View style={styles.search}>
            <SearchBar {...searchBarProps} />
          </View>
        )}
      </SafeAreaView>
    </View>
  );
}
