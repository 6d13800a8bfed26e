/*
 * Builds the icons of the message screens: coloured chips for the kinds of message and a few small
 * plain signs.
 */
import * as c from '../palette'
import { chip, plain } from '../looks'
import { icon, type PictureTable } from '../picture'
import { circle } from '../shapes'

/**
 * Shared by all the chips here, which differ only in symbol and colour. The plain icons set their
 * own sizes.
 */
const size = 44

export const message: PictureTable = {
  icon_mess_all: chip('tray', c.green, size),
  icon_mess_device: chip('squares-four', c.blue, size),
  icon_mess_smart: chip('sparkle', c.violet, size),
  icon_mess_alarm: chip('siren', c.red, size),
  icon_mess_set: plain('gear-six', c.ink, 22),
  icon_mess_scene: chip('sparkle', c.green, size),
  icon_mess_time: chip('alarm', c.orange, size),
  icon_mess_linkage: chip('graph', c.violet, size),
  icon_mess_default: chip('bell', c.green, size),
  icon_mess_detail: icon(16, 16, circle(8, 8, 7.5, c.mint), circle(8, 8, 4, c.green)),
  icon_mess_unread: plain('envelope-simple', c.green, 20),
  message_icon_smart_def: chip('lightning', c.violet, size),
}
