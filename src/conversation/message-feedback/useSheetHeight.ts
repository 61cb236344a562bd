import {useEffect} from 'react';
import {windowSize} from '../../platform/screen/windowSize';
import {useActionListContext} from '../../ui-foundation/contexts/ActionListContext';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const variables = StyleSheet.generateVariables(({styles}) => ({sheet: styles.bottomsheet}));

/** All that scrolls and what stands around it, up to what the theme allows. */
export function getScrollHeight(contentHeight: number, chromeHeight = 0): number {
  const {width, height} = windowSize.get();
  const {portraitHeight, landscapeHeight} = variables.sheet;
  return Math.min(Math.ceil(contentHeight + chromeHeight), width > height ? landscapeHeight : portraitHeight);
}

/** Makes the sheet as high as its content. Nothing happens while the height is unknown. */
export function useSheetHeight(
  contentHeight: number | undefined,
  isFocused = true,
  chromeHeight?: number,
): void {
  const resize = useActionListContext()?.resize;
  const {width, height} = useOrientation().dimensions;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the highest sheet depends on how the phone is held
  useEffect(() => {
    if (isFocused && contentHeight) resize?.({width, height: getScrollHeight(contentHeight, chromeHeight)});
  }, [isFocused, contentHeight, chromeHeight, width, height, resize]);
}
