import type {ComponentType} from 'react';
import {MissingPackageError} from './missingPackage';
import type {WebViewProps} from './webViewTypes';

interface PackageProps extends Omit<WebViewProps, 'onMessage' | 'onNavigate' | 'title'> {
  originWhitelist?: string[];
  onMessage?(event: {nativeEvent: {data: string}}): void;
  onShouldStartLoadWithRequest?(request: {url: string; loading: boolean}): boolean;
}

function loadPackage(): ComponentType<PackageProps> {
  try {
    return require('react-native-webview').WebView;
  } catch {
    throw new MissingPackageError('web view', 'react-native-webview');
  }
}

/** A web page inside the messenger. */
export function WebView({onMessage, onNavigate, title: _title, ...props}: WebViewProps) {
  const View = loadPackage();
  return (
    <View
      {...props}
      originWhitelist={['*']}
      onMessage={event => onMessage?.(event.nativeEvent.data)}
      onShouldStartLoadWithRequest={request => onNavigate?.(request) ?? true}
    />
  );
}
