import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {buildPage, FRAME_BRIDGE, isWebAddress, mayNavigate, readFrameMessage} from './webViewPage';
import type {WebViewProps} from './webViewTypes';

/** Pages of ours have no origin of their own, so they reach neither our storage nor our page. */
const OWN_PAGE = 'allow-scripts allow-forms allow-popups';
const FOREIGN_PAGE = `${OWN_PAGE} allow-same-origin allow-downloads`;

/** What was pressed in a frame counts for the page around it as well. Old browsers don't tell. */
const isPressed = (): boolean => navigator.userActivation?.isActive ?? true;

/** A page made here loads from an address of its own, which keeps the rules by which a web view lays it out. */
function useAddress(html: string | undefined, uri: string | undefined, script: string | undefined) {
  const [address, setAddress] = useState(uri);
  useEffect(() => {
    if (html === undefined) {
      setAddress(uri);
      return;
    }
    const page = buildPage(html, script, FRAME_BRIDGE);
    const made = URL.createObjectURL(new Blob([page], {type: 'text/html;charset=utf-8'}));
    setAddress(made);
    return () => URL.revokeObjectURL(made);
  }, [html, uri, script]);
  return [address, setAddress] as const;
}

/** A web page inside the messenger. */
export function WebView(props: WebViewProps) {
  const {source, injectedJavaScript, title = '', scrollEnabled = true, style, containerStyle, testID} = props;
  const {opensLinksOutside} = props;
  const html = 'html' in source ? source.html : undefined;
  const uri = 'uri' in source ? source.uri : undefined;
  const frame = useRef<HTMLIFrameElement>(null);
  const [address, setAddress] = useAddress(html, uri, injectedJavaScript);

  const receive = useEffectEvent((event: MessageEvent) => {
    if (!frame.current || event.source !== frame.current.contentWindow) return;
    const message = readFrameMessage(event.data);
    if (message?.kind === 'message') props.onMessage?.(message.text, isPressed());
    if (message?.kind === 'navigate') {
      const {url} = message;
      if (mayNavigate({url, isPressed: isPressed(), opensLinksOutside}) && isWebAddress(url)) setAddress(url);
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const {height} = StyleSheet.flatten([style, containerStyle]) ?? {};
  const place = [styles.container, height === undefined && styles.filling, style, containerStyle];
  if (uri !== undefined && !isWebAddress(uri)) return <View style={place}>{props.renderError?.()}</View>;
  return (
    <View style={place}>
      {address && (
        <iframe
          ref={frame}
          src={address}
          title={title}
          data-testid={testID}
          sandbox={address.startsWith('blob:') ? OWN_PAGE : FOREIGN_PAGE}
          scrolling={scrollEnabled ? 'auto' : 'no'}
          allow={props.mediaPlaybackRequiresUserAction === false ? 'autoplay' : undefined}
          inert={props.isInert}
          style={{border: 0, flex: 1, minHeight: 0, width: '100%'}}
          onLoad={() => props.onLoadEnd?.()}
          onError={event => props.onError?.(event)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({container: {overflow: 'hidden'}, filling: {flex: 1}});
