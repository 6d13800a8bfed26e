/*
 * Shows the web page from the route's parameters under the given title; if `isWebAddress` doesn't
 * accept the address, the page stays empty.
 */
import { type ScreenProps } from '@/app/navigation'
import { isWebAddress } from '@/platform/browser'
import { UrlView } from '@/platform/urlView'
import { Colors, Page } from '@/ui'

export interface WebviewParams {
  title?: string
  URL?: string
}

export const WebPageView = ({ route }: ScreenProps<'Common_Webview'>) => {
  const { title = '', URL } = route.params ?? {}
  return (
    <Page noScrollView title={title} style={{ backgroundColor: Colors.white }}>
      {isWebAddress(URL) && <UrlView url={URL} />}
    </Page>
  )
}
