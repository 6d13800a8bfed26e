/*
 * Contract of the panels: `onChange` receives the whole new command.
 */
import { type SvcRecord } from '@/app/store'

import { type Command } from '../commands/actionType'

export interface PanelProps {
  record: SvcRecord
  command: Command
  onChange(command: Command): void
}
