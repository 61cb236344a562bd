import {Fragment, type ReactNode, useState} from 'react';
import {type LayoutChangeEvent, type StyleProp, View, type ViewStyle} from 'react-native';
import {fontScalingConfig, getDynamicFontScale} from '../../theme/fontScale';
import {StyleSheet} from '../styles/StyleSheet';
import {getBalancedButtonCount} from './getBalancedButtonCount';

export interface LayoutConstraints {
  /** No button gets narrower than this while fewer columns would do. Larger texts need more. */
  minWidth?: number;
  /** What the longest word of a label needs. It stays whole, whatever number of columns is wanted. */
  wordWidth?: number;
  gap?: number;
}

/** What the grid wants its buttons to take over. */
export interface GridButtonProps {
  buttonContainerStyle: ViewStyle;
}

interface ButtonGridProps<Button> {
  buttons?: readonly Button[];
  /** As many as fit side by side when left out. */
  columnCount?: number;
  maxSupportedColumns?: number;
  layoutConstraints?: LayoutConstraints;
  /** Taken until the grid has been laid out, so that its rows need not change then. */
  expectedWidth?: number;
  renderButton: (button: Button, props: GridButtonProps) => ReactNode;
  rowStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

const DEFAULT_GAP = 8;
/** The usual width of a letter for its height. */
const LETTER_PROPORTION = 0.55;

const variables = StyleSheet.generateVariables(({fonts}) => ({growth: fonts.multiplier.body}));

const textGrowth = (): number =>
  fontScalingConfig.isFontScalingEnabled() ? (variables.growth?.[getDynamicFontScale()] ?? 1) : 1;

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  cell: {flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0},
});

interface ColumnRequest {
  buttonCount: number;
  columnCount?: number;
  maxSupportedColumns?: number;
  width: number;
  minWidth: number;
  wordWidth?: number;
  gap: number;
}

/** What the longest word of some labels needs, and the space beside it. */
export function getWordWidth(
  labels: readonly (string | undefined)[],
  fontSize: number,
  padding: number,
): number {
  const words = labels.flatMap(label => label?.split(/\s+/) ?? []);
  return Math.max(0, ...words.map(word => word.length)) * fontSize * LETTER_PROPORTION + padding;
}

/** The wanted columns, else as many as the width has room for; never more than there are buttons or whole words. */
export function columnsFor({
  buttonCount,
  columnCount,
  maxSupportedColumns = buttonCount,
  width,
  minWidth,
  wordWidth = 0,
  gap,
}: ColumnRequest): number {
  const columns = getBalancedButtonCount({
    containerWidth: width,
    totalButtonCount: buttonCount,
    gap,
    buttonWidth: Math.max(minWidth, wordWidth),
    columnCount,
    maxColumnCount: maxSupportedColumns,
  });
  const withWholeWords = width > 0 ? Math.floor((width + gap) / (wordWidth + gap)) : columns;
  return Math.max(1, Math.min(columns, withWholeWords, maxSupportedColumns, buttonCount));
}

/** Buttons in rows of equal columns. */
export function ButtonGrid<Button extends object>({
  buttons = [],
  columnCount,
  maxSupportedColumns,
  layoutConstraints: {minWidth = 0, wordWidth = 0, gap = DEFAULT_GAP} = {},
  expectedWidth = 0,
  renderButton,
  rowStyle,
  containerStyle,
}: ButtonGridProps<Button>) {
  const [laidOutWidth, setWidth] = useState<number>();
  const width = laidOutWidth ?? expectedWidth;
  if (buttons.length === 0) return null;

  const columns = columnsFor({
    buttonCount: buttons.length,
    columnCount,
    maxSupportedColumns,
    width,
    minWidth: minWidth * textGrowth(),
    wordWidth: wordWidth * textGrowth(),
    gap,
  });
  const rows = Array.from({length: Math.ceil(buttons.length / columns)}, (_, row) =>
    buttons.slice(row * columns, (row + 1) * columns),
  );
  const measure = ({nativeEvent}: LayoutChangeEvent) => setWidth(nativeEvent.layout.width);

  return (
    <View style={[{gap}, containerStyle]}>
      {rows.map((row, rowIndex) => (
        // The container may have a padding that no button can use.
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is nothing but its place
          key={rowIndex}
          onLayout={rowIndex === 0 ? measure : undefined}
          style={[styles.row, {gap}, rowStyle]}
        >
          {row.map((button, index) => (
            <Fragment key={keyOf(button, index)}>
              {renderButton(button, {buttonContainerStyle: styles.cell})}
            </Fragment>
          ))}
        </View>
      ))}
    </View>
  );
}

const keyOf = (button: object, index: number): string | number =>
  'id' in button && typeof button.id === 'string' ? button.id : index;
