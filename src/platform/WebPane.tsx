import type { ReactElement } from 'react';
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
};

/** A web page inside the app, private: nothing that it stores outlives the pane. */
export function WebPane({ url, title, onMessage, loader }: WebPaneProps) {
  return (
    <WebView
      source={{ uri: url }}
      accessibilityLabel={title}
      originWhitelist={['*']}
      incognito
      thirdPartyCookiesEnabled
      scalesPageToFit
      startInLoadingState
      renderLoading={() => loader}
      onError={({ nativeEvent }) => log('Page not loaded', nativeEvent.description)}
      onMessage={({ nativeEvent }) => {
        if (isSameOrigin(nativeEvent.url, url)) onMessage(nativeEvent.data);
      }}
    />
  );
}
