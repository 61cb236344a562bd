import type {GestureResponderEvent, TextProps} from 'react-native';
import {completeUrl, isRefusedUrl} from '../../platform/network/openUrl';
import {platform} from '../../platform/platform';

/**
 * Makes a text a link that is opened by us alone. In a browser it is a real link as well, so that the keyboard
 * reaches it; an address that must not be opened never gets there.
 */
export function linkProps(href: string | undefined, open: () => void): TextProps {
  const press = (event: GestureResponderEvent) => {
    event.preventDefault?.();
    open();
  };
  if (!platform.isWeb || !href || isRefusedUrl(href)) return {onPress: press};
  return {
    onPress: press,
    href: completeUrl(href),
    hrefAttrs: {target: 'blank', rel: 'noopener noreferrer'},
  } as TextProps;
}

/** Makes words within a text a button. A browser hands them no key by itself. */
export function wordButtonProps(press: (() => void) | undefined): TextProps {
  if (!press) return {disabled: true};
  const pressWithKey = (event: {key: string; preventDefault: () => void}) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    press();
  };
  return {onPress: press, ...(platform.isWeb && {onKeyDown: pressWithKey})} as TextProps;
}
