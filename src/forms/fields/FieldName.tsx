import {memo} from 'react';
import {type StyleProp, type TextStyle, View} from 'react-native';
import {RichText, type RichTextProps} from '../../ui-foundation/html/RichText';
import {AccessibleText} from '../../ui-foundation/kit/accessible/views';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {formStyles} from './formStyles';

interface FieldNameProps extends Pick<RichTextProps, 'renderers'> {
  name?: string;
  /** Puts a star behind it. */
  mandatory?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

const styles = StyleSheet.create({row: {flexDirection: 'row'}, text: {flexShrink: 1}});

const STAR = ' *';

/** The name of a field, or of an option, as the server has marked it up. */
export const FieldName = memo(function FieldName({name, mandatory, textStyle, renderers}: FieldNameProps) {
  return (
    <View style={styles.row}>
      <RichText
        richText={filterUnwantedHTMLAttributes(name)}
        textStyle={textStyle}
        renderers={renderers}
        style={styles.text}
      />
      {mandatory && <AccessibleText style={[textStyle, formStyles.requiredStar]}>{STAR}</AccessibleText>}
    </View>
  );
});
