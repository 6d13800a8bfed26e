import { type SvcRecord } from '@/app/store'

export interface FloatContentProps {
  uid: string
  svcData: SvcRecord
  /** Region of the LC cloud in use when the window was opened: "1" China, "2" overseas. */
  lcCameraServer: string
  closeAction(): void
}
