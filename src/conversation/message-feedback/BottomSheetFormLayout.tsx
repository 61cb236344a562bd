/*
 * Lays out a form in a bottom sheet, with a header, scrolling fields and a footer of buttons. Each
 * part reports its height through onLayout; the sums go to useSheetHeight and also decide whether
 * header and footer stay fixed or move into the scroll view. Form supplies the fields and the
 * render functions, while the scroll view's ref is shared with the hook that scrolls to fields.
 */
import {Children, type RefObject, useState} from 'react';
import {type ScrollView, View} from 'react-native';
import type {FormPieces} from '../../forms/Form';
import {formStyles} from '../../forms/fields/formStyles';
import {useFormFieldScroll} from '../../forms/useFormFieldScroll';
import {platform} from '../../platform/platform';
import {RichText} from '../../ui-foundation/html/RichText';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {BackButton} from '../../ui-foundation/kit/buttons/BackButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getFeedbackBackgroundColor, styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {useSheetHeight} from './useSheetHeight';

interface BottomSheetFormLayoutProps extends FormPieces {
  /** HTML, like the description. */
  title?: string;
  /**
   * Rendered inside the measured box of fields, so it scrolls with them and counts towards their
   * height.
   */
  description?: string;
  /**
   * Must be the ref of the scroll view drawn here, since useFormFieldScroll works on the same one.
   */
  scrollViewRef: RefObject<ScrollView | null>;
  /** Told when the fields get more room, or less. */
  holdField: () => void;
  isFocused?: boolean;
}

const VERTICAL_SPACING = 22;
const GAP = 10;
/** A text of several lines, and its name. */
const LEAST_ROOM = 110;

const styles = StyleSheet.generate(({colors, metrics, on, styles: theme}) => {
  const {form} = theme.chatMessage.attachment;
  return {
    layout: {flex: 1},
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: GAP,
      flexShrink: 0,
      paddingVertical: VERTICAL_SPACING,
    },
    backButton: {width: 32, height: 32, borderRadius: 16},
    titleBox: {flex: 1},
    title: {textAlign: 'center'},
    description: {
      ...styleVariablesGenerator.withDynamicFont('chatMessage.attachment.form.description'),
      color: on.template(form.description.color),
      textAlign: 'left',
    },
    fields: {gap: form.fieldGroupGutterWidth},
    checkboxGroup: {backgroundColor: getFeedbackBackgroundColor(theme, colors)},
    button: {flex: 1},
    footer: {
      flexDirection: 'row',
      flexShrink: 0,
      gap: GAP,
      paddingTop: VERTICAL_SPACING,
      paddingBottom: VERTICAL_SPACING + metrics.footerExtraHeight,
    },
  };
});

/**
 * A form in a sheet: the fields scroll between the title and the buttons. Where these leave hardly any room, as above the
 * keyboard of a phone that is held sideways, they scroll too.
 */
export function BottomSheetFormLayout({
  title,
  description,
  scrollViewRef,
  holdField,
  isFocused,
  fields,
  fieldsRefs,
  renderTitle,
  renderFields,
  renderButtons,
}: BottomSheetFormLayoutProps) {
  // Zero stands for "not measured yet" in these four heights.
  const [layoutHeight, setLayoutHeight] = useState(0);
  const [headerHeight, setHeaderHeight] = useState(0);
  // Measured on the content of the scroll view, so it is the full height of the fields and not the
  // part in sight.
  const [fieldsHeight, setFieldsHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  // Until header, fields and footer have all been laid out, no height is passed on to the sheet
  // and the layout keeps its fixed header and footer.
  const isMeasured = Boolean(headerHeight && fieldsHeight && footerHeight);
  const chromeHeight = headerHeight + footerHeight;
  useSheetHeight(isMeasured ? fieldsHeight : undefined, isFocused, chromeHeight);
  // The offset becomes padding below the scrolled content, which lets the last fields move up
  // further.
  const {onScroll, overlappingOffset} = useFormFieldScroll({fields, fieldsRefs, scrollViewRef});

  // Header and footer are subtracted even while they scroll along. If they were not, moving them
  // would free the room that had been lacking, and the layout would switch back and forth.
  const room = layoutHeight - chromeHeight;
  // With fields of 400 and chrome of 166, a layout of 300 leaves 134, which is enough; one of 250
  // leaves 84, less than 110, and is tight. If the fields need just 60, those 84 suffice, as short
  // fields never ask for more than their own height.
  const isTight = isMeasured && layoutHeight > 0 && room < Math.min(fieldsHeight, LEAST_ROOM);
  const header = (
    <View style={styles.header} onLayout={({nativeEvent}) => setHeaderHeight(nativeEvent.layout.height)}>
      <BackButton backButtonStyles={styles.backButton} />
      {Boolean(title) && renderTitle({textStyle: [formStyles.title, styles.title], style: styles.titleBox})}
    </View>
  );
  // The wrappers share the row evenly, whatever the number of buttons.
  const footer = (
    <View style={styles.footer} onLayout={({nativeEvent}) => setFooterHeight(nativeEvent.layout.height)}>
      {Children.map(renderButtons(), button => (
        <View style={styles.button}>{button}</View>
      ))}
    </View>
  );

  // The fields keep their place among the elements, and with it the focus.
  return (
    <View style={styles.layout} onLayout={({nativeEvent}) => setLayoutHeight(nativeEvent.layout.height)}>
      {!isTight && header}
      <Accessibility.ScrollView
        ref={scrollViewRef}
        // In a browser any scrolling would count as a drag, and take the focus.
        keyboardDismissMode={platform.isWeb ? 'none' : 'on-drag'}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        onLayout={holdField}
        contentContainerStyle={{paddingBottom: overlappingOffset}}
      >
        {isTight && header}
        <View style={styles.fields} onLayout={({nativeEvent}) => setFieldsHeight(nativeEvent.layout.height)}>
          {Boolean(description) && <RichText richText={description} textStyle={styles.description} />}
          {renderFields({fieldStyles: {CHECKBOX_GROUP: {checkboxGroupContainer: styles.checkboxGroup}}})}
        </View>
        {isTight && footer}
      </Accessibility.ScrollView>
      {!isTight && footer}
    </View>
  );
}
