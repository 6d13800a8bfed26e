/*
 * Loads Expo before it registers the app's root component.
 */
import 'expo'

import { registerApp } from '@/start/register'

registerApp()
