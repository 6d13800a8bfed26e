import { type TextKey } from '@/i18n'

/** Family titles that a member can get. */
export const familyRoles: TextKey[] = [
  'house_character_father',
  'house_character_mother',
  'house_character_sister',
  'house_character_sister_2',
  'house_character_brother',
  'house_character_brother_2',
  'house_character_brother_3',
  'house_character_brother_4',
  'house_character_grandfather',
  'house_character_grandmother',
  'house_character_baby',
  'house_character_Wife',
]
