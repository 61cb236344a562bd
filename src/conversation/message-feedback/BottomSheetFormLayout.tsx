import {Children, type RefObject, useState} from 'react';
import {type ScrollView, type ScrollViewProps, View} from 'react-native';
import type {FormPieces} from '../../forms/Form';
import {formStyles} from '../../forms/fields/formStyles';
import {useFormFieldScroll} from '../../forms/useFormFieldScroll';
import {RichText} from '../../ui-foundation/html/RichText';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {BackButton} from '../../ui-foundation/kit/buttons/BackButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {useSheetHeight} from './useSheetHeight';

interface BottomSheetFormLayoutProps extends FormPieces {
  /** HTML, like the description. */
  title?: string;
  description?: string;
  scrollViewRef: RefObject<ScrollView | null>;
  onScroll: ScrollViewProps['onScroll'];
  isFocused?: boolean;
}

const VERTICAL_SPACING = 22;
const GAP = 10;

const styles = StyleSheet.generate(({colors, metrics, styles: theme}) => {
  const {form} = theme.chatMessage.attachment;
  const bodyColor = theme.chatConversation.body.backgroundColor;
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
      color: form.description.color,
      textAlign: 'left',
    },
    fields: {gap: form.fieldGroupGutterWidth},
    checkboxGroup: {backgroundColor: bodyColor || colors.backgroundPrimary},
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

/** A form in a sheet: only the fields scroll, between the title and the buttons. */
export function BottomSheetFormLayout({
  title,
  description,
  scrollViewRef,
  onScroll,
  isFocused,
  fields,
  fieldsRefs,
  renderTitle,
  renderFields,
  renderButtons,
}: BottomSheetFormLayoutProps) {
  const [headerHeight, setHeaderHeight] = useState<number>();
  const [fieldsHeight, setFieldsHeight] = useState<number>();
  const [footerHeight, setFooterHeight] = useState<number>();
  const isMeasured = Boolean(headerHeight && fieldsHeight && footerHeight);
  useSheetHeight(
    isMeasured ? (headerHeight ?? 0) + (fieldsHeight ?? 0) + (footerHeight ?? 0) : undefined,
    isFocused,
  );
  useFormFieldScroll({fields, fieldsRefs, scrollViewRef});

  return (
    <View style={styles.layout}>
      <View style={styles.header} onLayout={({nativeEvent}) => setHeaderHeight(nativeEvent.layout.height)}>
        <BackButton backButtonStyles={styles.backButton} />
        {Boolean(title) && renderTitle({textStyle: [formStyles.title, styles.title], style: styles.titleBox})}
      </View>
      <Accessibility.ScrollView
        ref={scrollViewRef}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        onContentSizeChange={(_, height) => setFieldsHeight(height)}
        contentContainerStyle={styles.fields}
      >
        {Boolean(description) && <RichText richText={description} textStyle={styles.description} />}
        {renderFields({fieldStyles: {CHECKBOX_GROUP: {checkboxGroupContainer: styles.checkboxGroup}}})}
      </Accessibility.ScrollView>
      <View style={styles.footer} onLayout={({nativeEvent}) => setFooterHeight(nativeEvent.layout.height)}>
        {Children.map(renderButtons(), button => (
          <View style={styles.button}>{button}</View>
        ))}
      </View>
    </View>
  );
}
