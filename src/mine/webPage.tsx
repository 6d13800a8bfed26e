import { type ScreenProps } from '@/app/navigation'
import { isWebAddress } from '@/platform/browser'
import { RemotePage } from '@/platform/remotePage'
import { Colors, Page } from '@/ui'

export interface WebviewParams {
  title?: string
  URL?: string
}

/** A page of the web inside the app. */
export const WebPageView = ({ route }: ScreenProps<'Common_Webview'>) => {
  const { title = '', URL } = route.params ?? {}
  return (
    <Page isFixed title={title} style={{ backgroundColor: Colors.white }}>
      {isWebAddress(URL) && <RemotePage url={URL} />}
    </Page>
  )
}
