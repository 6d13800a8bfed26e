import { type Route } from '@/app/navigation'

import { codeRoutes } from './codeRoutes'
import { statementRoute } from './statementRoute'

/** What stands among the screens of a signed-in user. */
export const routes: Route[] = [...codeRoutes(true), statementRoute('Mine_Disclaimer')]
