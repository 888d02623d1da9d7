import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';

import { log } from './log';
import { isSameOrigin } from './pageOrigin';

export type WebPaneProps = {
  url: string;
  title: string;
  /** Called with each text that the page posts. Pages of any other site are not heard, wherever the user went. */
  onMessage(text: string): void;
  /** Stands there until the first page has loaded. */
  loader: ReactElement;
  /** Stands there when the page doesn't answer. */
  failure: ReactElement;
};

/** A web page inside the app, private: nothing that it stores outlives the pane. */
export function WebPane({ url, title, onMessage, loader, failure }: WebPaneProps) {
  return (
    <WebView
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
        if (isSameOrigin(nativeEvent.url, url)) onMessage(nativeEvent.data);
      }}
    />
  );
}

// The page's own view stays below.
const styles = StyleSheet.create({ cover: { position: 'absolute', inset: 0, backgroundColor: '#FFFFFF' } });
