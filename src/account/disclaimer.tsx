import { type Route, type ScreenProps } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { lan_str } from '@/i18n'
import { HtmlView } from '@/platform/htmlView'
import { Screen } from '@/ui'

import {
  Privacy_Statement_cn,
  Privacy_Statement_en,
  User_Service_Statement_cn,
  User_Service_Statement_en,
} from './statements'

export type Statement = 'User' | 'Privacy'

const documents = {
  Privacy: { cn: () => Privacy_Statement_cn, en: () => Privacy_Statement_en },
  User: { cn: () => User_Service_Statement_cn, en: () => User_Service_Statement_en },
}

/**
 * Selects the legal statement to show: the privacy statement if there are no params or if `type` is
 * "Privacy", otherwise the service statement.
 */
const statementOf = (params?: { type?: Statement }): Statement =>
  !params || params.type === 'Privacy' ? 'Privacy' : 'User'

/** Shows one of the two legal statements, in Chinese or in English. */
export function DisclaimerView({ route }: ScreenProps<'Disclaimer'>) {
  const language = useAppSelector(({ appState }) => (appState.curLanguage === 'cn' ? 'cn' : 'en'))
  return (
    <Screen safe>
      <HtmlView html={documents[statementOf(route.params)][language]()} />
    </Screen>
  )
}

export const disclaimerOptions: Extract<Route['options'], (...card: never[]) => unknown> = ({
  route,
}) => ({
  title: lan_str(
    statementOf(route.params) === 'Privacy' ? 'registered_privacy' : 'registered_user_service',
  ),
})
