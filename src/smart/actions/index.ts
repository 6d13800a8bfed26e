/*
 * Actions of a task, for its editors. `listOfTask` converts the stored actions to a list for the
 * editor's state, which `TaskActions` shows and edits inside the editor's `SortableScrollView`.
 * `isComplete` validates the list before a save, and `actuatorsOf` converts it back. The pickers
 * return to the editor's own route, whose parameters must extend `TakesActions`.
 */
export { actuatorsOf, listOfTask } from './actuators'
export { isComplete } from './completeness'
export type { ActionRow } from './rows'
export { TaskActions, type TakesActions } from './taskActions'
