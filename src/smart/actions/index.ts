/*
 * Actions of a task, for the task's editor. `listOfTask` converts the stored actions to a list,
 * which the editor holds in its state. `TaskActions` shows and edits this list; it has to be inside
 * the editor's `SortableScrollView`. Before a save, `isComplete` validates the list, and
 * `actuatorsOf` converts it to the gateway's format. The pickers return to the editor's own route,
 * whose parameters must extend `TakesActions`.
 */
export { actuatorsOf, listOfTask } from './actuators'
export { isComplete } from './completeness'
export type { ActionRow } from './rows'
export { TaskActions, type TakesActions } from './taskActions'
