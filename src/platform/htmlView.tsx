import { Linking } from 'react-native'
import { WebView } from 'react-native-webview'

/**
 * Lets the view load only its own document. Links are opened in the browser instead, or in the app
 * that handles them.
 */
function isOwnPage({ url }: { url: string }) {
  if (url.startsWith('about:')) return true
  void Linking.openURL(url).catch(() => undefined)
  return false
}

/** Shows HTML that is given as text, with scripts disabled. */
export const HtmlView = ({ html }: { html: string }) => (
  <WebView
    source={{ html }}
    originWhitelist={['*']}
    javaScriptEnabled={false}
    onShouldStartLoadWithRequest={isOwnPage}
    style={{ flex: 1 }}
  />
)
