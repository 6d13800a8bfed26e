/*
 * Shows the state of a presence sensor as one large picture with a text and, for some states, a
 * hint. The view picks one entry from the store record's connection state and `attrId4`, and
 * `StatePicture` lays it out.
 */
import { useService } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { Colors, findPicture } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { StatePicture } from '../statePicture'

interface Presence {
  picture: string
  text: TextKey
  /** Explanation of what counts as this state, such as "walk, run, jump". */
  hint?: TextKey
}

const offline: Presence = { picture: 'icon_presence_offline', text: 'smartlock_offline' }

/**
 * Keyed by `attrId4` as text, so the number 2 and the string "2" find the same entry.
 */
const presences: Partial<Record<string, Presence>> = {
  0: { picture: 'icon_presence_unmanned', text: 'device_dx_no_one' },
  1: {
    picture: 'icon_presence_move_drastically',
    text: 'device_dx_big',
    hint: 'device_dx_big_hint',
  },
  2: {
    picture: 'icon_predence_slight_fretting',
    text: 'device_dx_medium',
    hint: 'device_dx_medium_hint',
  },
  3: {
    picture: 'icon_presence_breathe',
    text: 'device_dx_breathe',
    hint: 'device_dx_breathe_hint',
  },
  4: { picture: 'icon_presence_unmanned', text: 'device_dx_abnormal' },
}

/** Panel of a presence sensor: whether somebody is there, and how much they move. */
export function ZMPresenceSensorView({ devId, epNum }: ControlViewProps) {
  const record = useService(devId, epNum)
  const isOffline = record?.state === '0'
  // Offline takes precedence over whatever `attrId4` holds. A missing record or a value outside 0
  // to 4 finds no entry, so picture, text and hint all stay undefined.
  const presence = isOffline ? offline : presences[String(record?.attrId4)]
  return (
    <StatePicture
      picture={presence && findPicture('deviceIcon', presence.picture)}
      text={presence && lan_str(presence.text)}
      color={isOffline ? Colors.faintText : Colors.greenText}
      hint={presence?.hint && lan_str(presence.hint)}
    />
  )
}
