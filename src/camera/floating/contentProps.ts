import { type SvcRecord } from '@/app/store'

export interface FloatContentProps {
  uid: string
  svcData: SvcRecord
  /** The LC cloud in use when the window was opened. */
  lcCameraServer: string
  closeAction(): void
}
