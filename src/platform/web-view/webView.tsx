import { useImperativeHandle, useRef } from 'react';
import { TurboModuleRegistry } from 'react-native';
import type { WebView } from 'react-native-webview';
import { commandScript, isFromPage, mayLoad } from './pageRules';
import type { WebViewComponent, WebViewProps } from './webView.types';

/** The library hands every address outside its list to the system to open. So the list takes all, and `mayLoad` decides. */
const EVERY_ORIGIN = ['*'];

/** The web view, or null in an installed app that was built without one. */
export function getNativeWebView(): WebViewComponent | null {
  return TurboModuleRegistry.get('RNCWebViewModule') ? NativeWebView : null;
}

function NativeWebView(props: WebViewProps) {
  const { source, title, background, autoplay = false, ignoresSilentSwitch, ref } = props;
  const { onLoadStart, onLoadEnd, onFailure, onMessage } = props;
  // Loaded only here: without its native module the import throws.
  const library: typeof import('react-native-webview') = require('react-native-webview');
  const view = useRef<WebView<object>>(null);
  const shown = useRef('');
  const address = 'uri' in source ? source.uri : null;
  useImperativeHandle(ref, () => ({ send: (command) => view.current?.injectJavaScript(commandScript(command)) }), []);
  return (
    <library.WebView<object>
      ref={view}
      source={source}
      accessibilityLabel={title}
      style={{ backgroundColor: background }}
      originWhitelist={EVERY_ORIGIN}
      onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
      mixedContentMode="never"
      setSupportMultipleWindows={false}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={!autoplay}
      ignoreSilentHardwareSwitch={ignoresSilentSwitch}
      scrollEnabled={false}
      bounces={false}
      onLoadStart={({ nativeEvent }) => {
        shown.current = nativeEvent.url;
        onLoadStart?.();
      }}
      onLoadEnd={() => onLoadEnd?.()}
      onError={() => onFailure()}
      onHttpError={({ nativeEvent }) => {
        if (nativeEvent.url === address) onFailure();
      }}
      onContentProcessDidTerminate={() => onFailure()}
      onRenderProcessGone={() => onFailure()}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (address === null || isFromPage(address, url, shown.current)) onMessage(data);
      }}
    />
  );
}
