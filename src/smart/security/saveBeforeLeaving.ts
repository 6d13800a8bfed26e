import { store } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

import { hasDuplicates } from '../routine/groups'

import { isEdited, type useSecurityModes } from './useSecurityModes'

const NAME_IN_USE = -10039
const ALSO_CONDITION = -10045

/**
 * Asks whether to keep editing or to discard the edits. Returns false only if the user presses the
 * button that discards them. Closing the dialog means to keep editing.
 */
const confirmKeepEditing = (bodyText: TextKey, cancel: TextKey = 'smart_give_up_saving') =>
  new Promise<boolean>((resolve) =>
    new UI.Dialog({
      title: lan_str('house_hint'),
      bodyText: lan_str(bodyText),
      operations: [
        { type: 'cancel', labelText: lan_str(cancel), onPress: () => resolve(false) },
        { labelText: lan_str('smart_continue_editing') },
      ],
      onClosed: () => resolve(true),
    }).open(),
  )

/**
 * Saves the edits of a security mode before the user leaves it. False if the user stays to keep
 * editing.
 */
export async function saveBeforeLeaving(
  { all, save, remove, rollBack, discardEdits }: ReturnType<typeof useSecurityModes>,
  tab: number,
): Promise<boolean> {
  const known = all[tab]!
  if (!isEdited(known)) {
    // An earlier save may have failed half-way, so the gateway has to be rolled back, even if the
    // user has reverted the edits since then.
    await rollBack(tab)
    return true
  }
  const { mode } = known

  async function offerDiscard(reason: TextKey) {
    if (await confirmKeepEditing(reason)) return false
    await discardEdits(tab)
    return true
  }
  const failure = mode.stored ? 'smart_modify_failure' : 'smart_add_failure'

  if (store.getState().gwStore.houseInfo.gwState === '0')
    return offerDiscard('house_gateway_offline')
  if (!mode.sensors.length) {
    if (!mode.stored) return offerDiscard('smart_condition_conot_vacuity')
    if (await confirmKeepEditing('home_security_delete_task_hite', 'home_security_delete_sure'))
      return false
    return (await UI.Loading.during(() => remove(tab))) || offerDiscard(failure)
  }
  if (hasDuplicates(mode.conditions)) {
    UI.Toast(lan_str('smart_set_condition'), 3000, true)
    return false
  }

  const result = await UI.Loading.during(() => save(tab))
  if (!result) return false
  if (result.status === 'saved') return true
  if (result.code === NAME_IN_USE) {
    UI.Toast(lan_str('smart_duplicate_name'), 3000)
    return false
  }
  if (result.code === ALSO_CONDITION) {
    const confirmLabelText = lan_str('house_i_konw')
    await UI.alert(lan_str('house_hint'), lan_str('smart_save_hint'), { confirmLabelText })
    return false
  }
  return offerDiscard(failure)
}
