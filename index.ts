import '@/i18n'
import '@/ui'

import { registerApp } from '@/app/register'

registerApp()
