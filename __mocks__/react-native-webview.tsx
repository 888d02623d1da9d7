import { Component } from 'react';
import { View } from 'react-native';
import type { WebViewProps } from 'react-native-webview';

/** The web view, without a page. A test posts a message with the event `message`. */
export class WebView extends Component<WebViewProps> {
  injectJavaScript() {}

  override render() {
    return <View {...this.props} />;
  }
}
