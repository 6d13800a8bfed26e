import { type Route } from '@/app/navigation'

import { codeRoutes } from './codeRoutes'
import { statementRoute } from './statementRoute'

/** Account screens for signed-in users. */
export const routes: Route[] = [...codeRoutes(true), statementRoute('Mine_Disclaimer')]
