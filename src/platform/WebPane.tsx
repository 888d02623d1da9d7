import { useRef, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';

import { log } from './log';
import { isSameOrigin } from './pageOrigin';

export type WebPaneProps = {
  url: string;
  title: string;
  /** Called with each message that the page posts, and a function that clears its storage. Messages from other origins are ignored. */
  onMessage(text: string, clearStorage: () => void): void;
  /** Shown until the first page has loaded. */
  loader: ReactElement;
  /** Shown when the page fails to load. */
  failure: ReactElement;
};

/** An incognito web view: nothing it stores outlives the component, except `localStorage` on Android. */
export function WebPane({ url, title, onMessage, loader, failure }: WebPaneProps) {
  const webView = useRef<WebView>(null);
  const clearStorage = () => webView.current?.injectJavaScript('localStorage.clear(); true');
  return (
    <WebView
      ref={webView}
      source={{ uri: url }}
      accessibilityLabel={title}
      originWhitelist={['*']}
      incognito
      thirdPartyCookiesEnabled
      scalesPageToFit
      startInLoadingState
      renderLoading={() => <View style={styles.cover}>{loader}</View>}
      renderError={() => <View style={styles.cover}>{failure}</View>}
      onError={({ nativeEvent }) => log('Page not loaded', nativeEvent.description)}
      onMessage={({ nativeEvent }) => {
        if (isSameOrigin(nativeEvent.url, url)) onMessage(nativeEvent.data, clearStorage);
      }}
    />
  );
}

// Covers the web view, which stays mounted.
const styles = StyleSheet.create({ cover: { position: 'absolute', inset: 0, backgroundColor: '#FFFFFF' } });
