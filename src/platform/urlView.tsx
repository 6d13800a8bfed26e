import { useState } from 'react'
import { View } from 'react-native'
import { WebView } from 'react-native-webview'

import { isWebAddress } from './browser'

const isPage = ({ url }: { url: string }) => url.startsWith('about:') || isWebAddress(url)

/** Shows a page of the web. It reaches neither files of the phone nor the app; what fails stays blank. */
export const UrlView = ({ url }: { url: string }) => {
  const [source] = useState({ uri: url, headers: { 'Cache-Control': 'no-cache' } })
  return (
    <WebView
      source={source}
      // What is not on this list would be handed to other apps.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={isPage}
      allowFileAccess={false}
      setSupportMultipleWindows={false}
      // A page may belong to a session that the app has begun there.
      sharedCookiesEnabled
      renderError={() => <View />}
      style={{ flex: 1 }}
    />
  )
}
