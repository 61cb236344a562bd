import {useEffect} from 'react';
import {useActionListContext} from '../../ui-foundation/contexts/ActionListContext';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const variables = StyleSheet.generateVariables(({styles}) => ({sheet: styles.bottomsheet}));

/** Makes the sheet as high as its content, up to what the theme allows. Nothing happens while the height is unknown. */
export function useSheetHeight(contentHeight: number | undefined, isFocused = true): void {
  const resize = useActionListContext()?.resize;
  const {isLandscape, dimensions} = useOrientation();
  const {portraitHeight, landscapeHeight} = variables.sheet;
  const highest = isLandscape ? landscapeHeight : portraitHeight;
  const {width} = dimensions;

  useEffect(() => {
    if (isFocused && contentHeight) resize?.({width, height: Math.min(Math.ceil(contentHeight), highest)});
  }, [isFocused, contentHeight, highest, width, resize]);
}
