import 'expo'

import { loadTexts } from '@/i18n'
import { log } from '@/platform/log'

// Much of the app looks texts up while it is being loaded, so they come first. If the table of the
// phone's language can't be had, the app speaks English.
void loadTexts()
  .catch((error) => log.error(`language: ${error}`))
  .then(() => require('@/app/register').registerApp())
