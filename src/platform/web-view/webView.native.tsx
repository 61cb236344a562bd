import {type ComponentType, type ReactElement, useMemo, useRef} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {screenReader} from '../accessibility/screenReader';
import {MissingPackageError} from '../missingPackage';
import {buildPage, isWebAddress, mayNavigate} from './webViewPage';
import type {WebViewProps} from './webViewTypes';

interface PackageRequest {
  url: string;
  /** False for a frame inside the page. Only iPhones ask about those. */
  isTopFrame?: boolean;
}

interface PackageProps
  extends Omit<WebViewProps, 'onMessage' | 'opensLinksOutside' | 'title' | 'isInert'>,
    Pick<ViewProps, 'onTouchStart' | 'onTouchEnd'> {
  originWhitelist?: string[];
  setSupportMultipleWindows?: boolean;
  textZoom?: number;
  onMessage?(event: {nativeEvent: {data: string}}): void;
  onShouldStartLoadWithRequest?(request: PackageRequest): boolean;
}

function loadPackage(): ComponentType<PackageProps> {
  try {
    return require('react-native-webview').WebView;
  } catch {
    throw new MissingPackageError('web view', 'react-native-webview');
  }
}

/** So long after a touch the page may still be at what the user has pressed. */
const PRESS_TIME = 1000;

/** Whether the user has just pressed something. What a screen reader presses for them is no touch. */
function usePresses() {
  const lastTouch = useRef(0);
  const noteTouch = () => {
    lastTouch.current = Date.now();
  };
  return {
    isPressed: () => screenReader.isEnabledNow() || Date.now() - lastTouch.current < PRESS_TIME,
    touches: {onTouchStart: noteTouch, onTouchEnd: noteTouch},
  };
}

/** A web page inside the messenger. */
export function WebView(props: WebViewProps): ReactElement {
  const {
    source,
    injectedJavaScript,
    onMessage,
    opensLinksOutside,
    title: _,
    isInert: __,
    renderError,
    ...others
  } = props;
  const PackageView = loadPackage();
  const {isPressed, touches} = usePresses();
  const html = 'html' in source ? source.html : undefined;
  // Android runs the package's own script only after the last picture.
  const page = useMemo(
    () => (html === undefined ? undefined : {html: buildPage(html, injectedJavaScript)}),
    [html, injectedJavaScript],
  );
  const {height} = StyleSheet.flatten([props.style, props.containerStyle]) ?? {};
  const drawError = () => <Failure>{renderError?.()}</Failure>;
  if ('uri' in source && !isWebAddress(source.uri)) return drawError();

  return (
    <PackageView
      {...others}
      {...touches}
      source={page ?? source}
      // Android would enlarge once more what the messenger has written in the phone's size of type.
      {...(page && {textZoom: 100})}
      injectedJavaScript={page ? undefined : injectedJavaScript}
      containerStyle={[height !== undefined && {flex: 0, height}, props.containerStyle]}
      renderError={drawError}
      originWhitelist={['*']}
      // Else Android opens each link to a new window in a view that nobody sees.
      setSupportMultipleWindows={false}
      onMessage={event => onMessage?.(event.nativeEvent.data, isPressed())}
      onShouldStartLoadWithRequest={({url, isTopFrame}) =>
        isTopFrame === false || mayNavigate({url, isPressed: isPressed(), opensLinksOutside})
      }
    />
  );
}

const Failure = ({children}: {children?: ReactElement}) => (
  <View style={StyleSheet.absoluteFill}>{children}</View>
);
