/*
 * Draws a web page with react-native-webview. Page text goes through buildPage, which writes the
 * script into the page itself, while a web address is handed over with the script as a prop of the
 * package. Posted texts are taken out of the package's event before they reach onMessage, and
 * navigations of the top frame are decided by mayNavigate together with onNavigate.
 */
import {type ComponentType, type ReactElement, useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {MissingPackageError} from './missingPackage';
import {buildPage, isWebAddress, mayNavigate} from './webViewPage';
import type {WebViewProps} from './webViewTypes';

interface PackageRequest {
  url: string;
  loading: boolean;
  /** False for a frame inside the page. Only iPhones ask about those. */
  isTopFrame?: boolean;
}

interface PackageProps extends Omit<WebViewProps, 'onMessage' | 'onNavigate' | 'title' | 'isInert'> {
  originWhitelist?: string[];
  setSupportMultipleWindows?: boolean;
  onMessage?(event: {nativeEvent: {data: string}}): void;
  onShouldStartLoadWithRequest?(request: PackageRequest): boolean;
}

function loadPackage(): ComponentType<PackageProps> {
  try {
    // Required while drawing, not at import, so an app without the package can still load this
    // module.
    return require('react-native-webview').WebView;
  } catch {
    throw new MissingPackageError('web view', 'react-native-webview');
  }
}

/** A web page inside the messenger. */
export function WebView(props: WebViewProps): ReactElement {
  // Title and isInert are named here to keep them out of the others that the package receives.
  const {
    source,
    injectedJavaScript,
    onMessage,
    onNavigate,
    title: _,
    isInert: __,
    renderError,
    ...others
  } = props;
  const PackageView = loadPackage();
  const html = 'html' in source ? source.html : undefined;
  // Android runs the package's own script only after the last picture.
  const page = useMemo(
    () => (html === undefined ? undefined : {html: buildPage(html, injectedJavaScript)}),
    [html, injectedJavaScript],
  );
  // A height from either style fixes the container: {height: 200} becomes {flex: 0, height: 200}.
  const {height} = StyleSheet.flatten([props.style, props.containerStyle]) ?? {};
  const drawError = () => <Failure>{renderError?.()}</Failure>;
  // Must stay below useMemo: hooks have to run in the same order on each drawing, also when a
  // refused address gives way to an allowed one.
  if ('uri' in source && !isWebAddress(source.uri)) return drawError();

  return (
    <PackageView
      {...others}
      source={page ?? source}
      injectedJavaScript={page ? undefined : injectedJavaScript}
      containerStyle={[height !== undefined && {flex: 0, height}, props.containerStyle]}
      renderError={drawError}
      originWhitelist={['*']}
      // Else Android opens each link to a new window in a view that nobody sees.
      setSupportMultipleWindows={false}
      onMessage={event => onMessage?.(event.nativeEvent.data)}
      onShouldStartLoadWithRequest={request =>
        request.isTopFrame === false || mayNavigate(request, onNavigate)
      }
    />
  );
}

const Failure = ({children}: {children?: ReactElement}) => (
  <View style={StyleSheet.absoluteFill}>{children}</View>
);
