/*
 * Shows the captions for the two ends of a rating scale in one row, the lowest at the left and the
 * highest at the right. Each caption is filtered once and then used twice: as rich text for the
 * eye, and as plain text in a single label that a screen reader speaks for the whole row.
 */
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {RichText} from '../../ui-foundation/html/RichText';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 8,
    width: '100%',
    marginBottom: 16,
  },
  label: {flexShrink: 1},
  lowest: {...textTypes.caption_light, color: on.template(colors.qlr_clr_red), textAlign: 'left'},
  highest: {...textTypes.caption_light, color: on.template(colors.qlr_clr_green), textAlign: 'right'},
}));

/**
 * Made once outside the component, so both captions get the same object on every render.
 */
const ONE_LINE = {numberOfLines: 1};

/** What the lowest and the highest value stand for. */
export function RatingLabels({labels = []}: {labels?: readonly {label?: string}[]}) {
  const {formatMessage} = useIntl();
  // Position decides the meaning: index 0 is the lowest, index 1 the highest, and further entries
  // are ignored. A shorter list passes undefined to the filter.
  const [lowest, highest] = [0, 1].map(index => filterUnwantedHTMLAttributes(labels[index]?.label));
  // One caption is enough to keep the row. With just the highest given, the empty left view still
  // holds its place, so space-between keeps the caption at the right.
  if (!lowest && !highest) return null;
  return (
    <Accessibility.View
      style={styles.row}
      accessibilityConfig={{
        accessible: true,
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_ratingLabels, {
          lowest: toPlainText(lowest),
          highest: toPlainText(highest),
        }),
      }}
    >
      <Accessibility.View accessibilityConfig={UNSPOKEN} style={styles.label}>
        <RichText
          id={testConstants.negativeSentiment}
          richText={lowest}
          textStyle={styles.lowest}
          defaultTextProps={ONE_LINE}
        />
      </Accessibility.View>
      <Accessibility.View accessibilityConfig={UNSPOKEN} style={styles.label}>
        <RichText
          id={testConstants.positiveSentiment}
          richText={highest}
          textStyle={styles.highest}
          defaultTextProps={ONE_LINE}
        />
      </Accessibility.View>
    </Accessibility.View>
  );
}
