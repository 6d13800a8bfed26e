/*
 * What a task does, for its editors:
 *
 *   const [list, setList] = useState(() => listOfTask(task.actuatorsInfo))
 *   <SortArea><TaskActions kind="timer" taskId={taskId} list={list} onChange={setList} /></SortArea>
 *   if (isComplete(list)) save({ triggers, actuators: actuatorsOf(list) }, entry)
 *
 * The pickers return to the editor's own route; its parameters extend `TakesActions`.
 */
export { actuatorsOf, listOfTask } from './actuators'
export { isComplete } from './completeness'
export type { ActionRow } from './rows'
export { TaskActions, type TakesActions } from './taskActions'
