import { useState } from 'react'
import { View } from 'react-native'
import { WebView } from 'react-native-webview'

/** Shows a page of the web. It reaches neither files of the phone nor the app; what fails stays blank. */
export const RemotePage = ({ url }: { url: string }) => {
  const [source] = useState({ uri: url, headers: { 'Cache-Control': 'no-cache' } })
  return (
    <WebView
      source={source}
      originWhitelist={['http://*', 'https://*']}
      allowFileAccess={false}
      setSupportMultipleWindows={false}
      // A page may belong to a session that the app has begun there.
      sharedCookiesEnabled
      renderError={() => <View />}
      style={{ flex: 1 }}
    />
  )
}
