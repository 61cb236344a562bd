/*
 * Draws a web page in a sandboxed iframe. Page text becomes a blob address through buildPage, and
 * a web address is used as it is. What the frame posts comes back through the window's message
 * event: texts go to onMessage, while a navigation that passes isRefusedUrl and onNavigate
 * replaces the address in state, which loads the new page in the same frame.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isRefusedUrl} from './openUrl';
import {buildPage, readFrameMessage} from './webViewPage';
import type {WebViewProps} from './webViewTypes';

/** Pages of ours have no origin of their own, so they reach neither our storage nor our page. */
const OWN_PAGE = 'allow-scripts allow-forms allow-popups';
/**
 * Here allow-same-origin lets a page keep its own origin, and with it its cookies and storage. A
 * blob page must not get it, because a blob address carries the messenger's origin.
 */
const FOREIGN_PAGE = `${OWN_PAGE} allow-same-origin allow-downloads`;

/** A page made here loads from an address of its own, which keeps the rules by which a web view lays it out. */
function useAddress(html: string | undefined, uri: string | undefined, script: string | undefined) {
  // Undefined at first for page text, so nothing is drawn until the effect below has made the
  // blob.
  const [address, setAddress] = useState(uri);
  useEffect(() => {
    if (html === undefined) {
      setAddress(uri);
      return;
    }
    const made = URL.createObjectURL(new Blob([buildPage(html, script)], {type: 'text/html;charset=utf-8'}));
    setAddress(made);
    // Runs when the source or script changes and on unmount; without it each blob would stay in
    // memory as long as the document.
    return () => URL.revokeObjectURL(made);
  }, [html, uri, script]);
  return [address, setAddress] as const;
}

/** A web page inside the messenger. */
export function WebView(props: WebViewProps) {
  const {source, injectedJavaScript, title = '', scrollEnabled = true, style, containerStyle, testID} = props;
  const html = 'html' in source ? source.html : undefined;
  const uri = 'uri' in source ? source.uri : undefined;
  const frame = useRef<HTMLIFrameElement>(null);
  const [address, setAddress] = useAddress(html, uri, injectedJavaScript);

  // An effect event sees the latest props, so the listener below can be added once and still call
  // the current onMessage and onNavigate.
  const receive = useEffectEvent((event: MessageEvent) => {
    // All frames post to this same window, so texts of other senders are dropped here.
    if (!frame.current || event.source !== frame.current.contentWindow) return;
    const message = readFrameMessage(event.data);
    if (message?.kind === 'message') props.onMessage?.(message.text);
    if (message?.kind === 'navigate' && !isRefusedUrl(message.url)) {
      // Without onNavigate each address that is not refused may load.
      const isAllowed = props.onNavigate?.({url: message.url, loading: false}) ?? true;
      if (isAllowed) setAddress(message.url);
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  if (!address || (uri !== undefined && isRefusedUrl(uri))) return <View style={containerStyle} />;
  // Judged by the current address, not by the source: once a link in a page of ours has been
  // followed, the frame shows a foreign page although source still holds html.
  const isOwnPage = address.startsWith('blob:');
  return (
    <View style={[styles.container, containerStyle]}>
      <iframe
        ref={frame}
        src={address}
        title={title}
        data-testid={testID}
        sandbox={isOwnPage ? OWN_PAGE : FOREIGN_PAGE}
        scrolling={scrollEnabled ? 'auto' : 'no'}
        style={{border: 0, flex: 1, width: '100%', height: '100%', ...(StyleSheet.flatten(style) as object)}}
        onLoad={() => props.onLoadEnd?.()}
        onError={event => props.onError?.(event)}
      />
    </View>
  );
}

const styles = StyleSheet.create({container: {flex: 1, overflow: 'hidden'}});
