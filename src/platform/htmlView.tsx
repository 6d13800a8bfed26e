import { Linking } from 'react-native'
import { WebView } from 'react-native-webview'

/** The page itself stays; its links open where they belong. */
function isOwnPage({ url }: { url: string }) {
  if (url.startsWith('about:')) return true
  void Linking.openURL(url).catch(() => undefined)
  return false
}

/** Shows an HTML document given as text; its scripts, had it any, would not run. */
export const HtmlView = ({ html }: { html: string }) => (
  <WebView
    source={{ html }}
    originWhitelist={['*']}
    javaScriptEnabled={false}
    onShouldStartLoadWithRequest={isOwnPage}
    style={{ flex: 1 }}
  />
)
