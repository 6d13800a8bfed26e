import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'

import { FeedbackForm } from './form'
import { Rollback } from './rollback'
import { useTitleGestures } from './title'

/**
 * Feedback form. Hidden gestures on its title let support staff attach logs or open the rollback
 * page.
 */
export function FeedbackView(_: ScreenProps<'Mine_Feedback'>) {
  const [isRollback, setRollback] = useState(false)
  const sendsLogs = useTitleGestures(isRollback, () => setRollback(true))
  return isRollback ? <Rollback /> : <FeedbackForm sendsLogs={sendsLogs} />
}
