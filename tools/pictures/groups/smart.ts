/*
 * Builds the icons for automations and tasks, and takes in the page of example routines, which is
 * drawn in its own module.
 */
import * as c from '../palette'
import { chip, disc, plain } from '../looks'
import { type PictureTable } from '../picture'
import { programmeExample } from './programmeExample'

/**
 * Entries with `sameAs` point to a key in this table instead of repeating the drawing. The English
 * example page can share its picture because the texts aren't part of it.
 */
export const smart: PictureTable = {
  time_time_icon: chip('clock', c.green, 40),
  smart_time_name: plain('pencil-simple', c.grey, 18),
  smart_trigger_add: disc('plus', c.green, 24),
  smart_modal_cancel_icon: plain('x', '#8B9691', 22),
  smart_modal_select_icon: plain('check', c.green, 24),
  smart_add_device_icon: plain('squares-four', c.green, 22),
  smart_add_scene_icon: plain('sparkle', c.green, 22),
  icon_smart_delay: plain('hourglass-medium', c.orange, 18),
  icon_smart_scene_sort: plain('arrows-down-up', c.grey, 18),
  icon_smart_add_green: { sameAs: 'smart_trigger_add' },
  bg_programmer_example: programmeExample,
  bg_programmer_example_en: { sameAs: 'bg_programmer_example' },
  icon_smart_zoneChange: plain('map-pin', c.green, 20),
  icon_task_message: chip('chat-circle-dots', c.blue, 36),
  icon_task_switch_linkage: chip('graph', c.violet, 36),
  icon_task_switch_time: chip('alarm', c.orange, 36),
  smart_add_task_icon: plain('graph', c.green, 22),
}
