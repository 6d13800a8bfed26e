import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'

import { askWhatToAdd } from '../pickers/askWhatToAdd'

import { categories, switches, type EditableCategory } from './categories'

interface Wanted {
  /** Whether the user is filling one free slot. Otherwise, the selected items are added at the end. */
  isHalf: boolean
  taken: string[]
}

const pair = () => ({
  most: { count: 2, text: lan_str('lmx_screen_only_two') },
  hint: lan_str('lmx_screen_choose_two'),
})

/** Opens the picker for a category of a large panel; the selection is returned to the editor. */
export async function pickFor(category: EditableCategory, { isHalf, taken }: Wanted) {
  const kind = category === 'switch' ? await askWhatToAdd(['device', 'tile']) : 'device'
  const params = { editor: 'ZuzezI_SettingNew', isSingle: isHalf, taken } as const
  if (kind === 'tile') NavigationService.navigate('ZuzezI_AddTile_New', { ...params, isHalf })
  if (kind !== 'device') return
  NavigationService.navigate('ZuzezI_Add_Device', {
    ...params,
    type: 'zuzezI',
    services: category === 'switch' && isHalf ? switches : (categories[category].services ?? []),
    ...(category === 'curtain' && !isHalf && pair()),
  })
}
