import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'

import { FeedbackForm } from './form'
import { Rollback } from './rollback'
import { useTitleGestures } from './title'

/**
 * Feedback form. Hidden gestures on its title are meant for support staff: they attach the app's
 * logs, or open the page that rolls back the gateway's software.
 */
export function FeedbackView(_: ScreenProps<'Mine_Feedback'>) {
  const [isRollback, setRollback] = useState(false)
  const sendsLogs = useTitleGestures(isRollback, () => setRollback(true))
  return isRollback ? <Rollback /> : <FeedbackForm sendsLogs={sendsLogs} />
}
