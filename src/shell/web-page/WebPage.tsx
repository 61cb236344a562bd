import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {WebView} from '../../platform/web-view/webView';
import type {WebViewProps} from '../../platform/web-view/webViewTypes';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {SomethingWentWrongScreen} from '../errors/SomethingWentWrongScreen';

/** A web view begins white. */
const styles = StyleSheet.generate(({colors}) => ({page: {backgroundColor: colors.backgroundPrimary}}));

const drawFailure = () => <SomethingWentWrongScreen />;

/** A web page on the messenger's own background. What keeps it from showing is said in its place, and in the log. */
export function WebPage({style, ...props}: WebViewProps) {
  const report = (error: Error) => {
    Logger.error(LOG_GROUPS.MESSENGER, 'A web page could not be shown', error);
    props.onError?.(error);
  };
  return (
    <ErrorBoundary onError={report} renderFallback={drawFailure}>
      <WebView renderError={drawFailure} {...props} style={[styles.page, style]} />
    </ErrorBoundary>
  );
}
