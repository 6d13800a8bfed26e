import { NO_ANSWER } from '@/app/gateway/requests'
import { tellTimeout } from '@/device'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

/** The first refusal among the gateway's answers; 0 when all was taken. */
export const refusalIn = (answers: { status: number }[]) =>
  answers.find(({ status }) => status < 0)?.status ?? 0

/** What got no answer may have been done, so it isn't called a failure. */
export const tellFailure = (status: number | 'refused' | 'unanswered') =>
  status === NO_ANSWER || status === 'unanswered'
    ? tellTimeout()
    : UI.Toast(lan_str('smart_set_failure'), 3000, true, 'center')
