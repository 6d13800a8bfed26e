import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'

import { FeedbackForm } from './form'
import { Rollback } from './rollback'
import { useTitleGestures } from './title'

/** What the user has to say about the app. Support reaches two more things by the title. */
export function FeedbackView(_: ScreenProps<'Mine_Feedback'>) {
  const [isRollback, setRollback] = useState(false)
  const sendsLogs = useTitleGestures(isRollback, () => setRollback(true))
  return isRollback ? <Rollback /> : <FeedbackForm sendsLogs={sendsLogs} />
}
