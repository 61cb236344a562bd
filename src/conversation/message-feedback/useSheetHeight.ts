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
  const {width} = useOrientation().dimensions;
  const height = contentHeight && getScrollHeight(contentHeight, chromeHeight);

  useEffect(() => {
    if (isFocused && height) resize?.({width, height});
  }, [isFocused, height, width, resize]);
}
