import { WebView } from 'react-native-webview'

/** Shows an HTML document given as text. */
export const WebPage = ({ html }: { html: string }) => (
  <WebView source={{ html }} originWhitelist={['*']} style={{ flex: 1 }} />
)
