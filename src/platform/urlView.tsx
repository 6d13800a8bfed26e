import { useState } from 'react'
import { View } from 'react-native'
import { WebView } from 'react-native-webview'

import { isWebAddress } from './browser'

const isPage = ({ url }: { url: string }) => url.startsWith('about:') || isWebAddress(url)

/**
 * Shows a web page, without access to the app or the phone's files. If loading fails, the view
 * stays blank.
 */
export const UrlView = ({ url }: { url: string }) => {
  const [source] = useState({ uri: url, headers: { 'Cache-Control': 'no-cache' } })
  return (
    <WebView
      source={source}
      // Allows all URLs, as those that aren't on this whitelist would be passed to other apps.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={isPage}
      allowFileAccess={false}
      setSupportMultipleWindows={false}
      // Shares cookies, as the page may need a session that the app has started.
      sharedCookiesEnabled
      renderError={() => <View />}
      style={{ flex: 1 }}
    />
  )
}
