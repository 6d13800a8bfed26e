// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Getters put off each `require` and the call of `sharp` until a picture is read, which matters
 * for a list of this length: importing the module loads none of them. A getter runs again at each
 * read, also when it is read by destructuring. A new picture needs a getter of the same form, with
 * a literal path that the bundler can resolve.
 */
export const common = {
  get scene_personal_ul_icon(): Picture {
    return sharp(require('../../../assets/common/scene_personal_ul_icon.png'))
  },
  get scene_personal_sl_icon(): Picture {
    return sharp(require('../../../assets/common/scene_personal_sl_icon.png'))
  },
  get scene_add_task_icon(): Picture {
    return sharp(require('../../../assets/common/scene_add_task_icon.png'))
  },
  get scene_time_delay_icon(): Picture {
    return sharp(require('../../../assets/common/scene_time_delay_icon.png'))
  },
  get scene_task_drag_icon(): Picture {
    return sharp(require('../../../assets/common/scene_task_drag_icon.png'))
  },
  get scene_img_sl_icon(): Picture {
    return sharp(require('../../../assets/common/scene_img_sl_icon.png'))
  },
  get common_list_ul_icon(): Picture {
    return sharp(require('../../../assets/common/common_list_ul_icon.png'))
  },
  get common_list_sl_icon(): Picture {
    return sharp(require('../../../assets/common/common_list_sl_icon.png'))
  },
  get common_list_arrow(): Picture {
    return sharp(require('../../../assets/common/common_list_arrow.png'))
  },
  // This file also serves `common_devdetail_find` and `common_devdetail_alarmlog`, so replacing
  // the PNG changes all three pictures.
  get common_warning_icon(): Picture {
    return sharp(require('../../../assets/common/common_warning_icon.png'))
  },
  get common_download_icon(): Picture {
    return sharp(require('../../../assets/common/common_download_icon.png'))
  },
  // Reads the file of `common_warning_icon`; there is no separate path for this name. To give it a
  // picture of its own, change the path here, not the shared file.
  get common_devdetail_find(): Picture {
    return sharp(require('../../../assets/common/common_warning_icon.png'))
  },
  // Shares the file of `common_warning_icon` as well, but remains a name of its own, so callers
  // needn't change if the path does.
  get common_devdetail_alarmlog(): Picture {
    return sharp(require('../../../assets/common/common_warning_icon.png'))
  },
  get common_list_unselected(): Picture {
    return sharp(require('../../../assets/common/common_list_unselected.png'))
  },
  // `WeekDays` lays this picture over its circle at 22 by 22. For a day that isn't selected it
  // draws only the border of the circle and doesn't use `common_list_unselected`, so a new look
  // for the two states has to be matched there.
  get common_list_selected(): Picture {
    return sharp(require('../../../assets/common/common_list_selected.png'))
  },
  get smart_add_scene(): Picture {
    return sharp(require('../../../assets/common/smart_add_scene.png'))
  },
  get smart_add_task(): Picture {
    return sharp(require('../../../assets/common/smart_add_task.png'))
  },
  get smart_add_timer(): Picture {
    return sharp(require('../../../assets/common/smart_add_timer.png'))
  },
  get scene_edit_name(): Picture {
    return sharp(require('../../../assets/common/scene_edit_name.png'))
  },
  get weather_location_icon(): Picture {
    return sharp(require('../../../assets/common/weather_location_icon.png'))
  },
  get common_default_gw_icon(): Picture {
    return sharp(require('../../../assets/common/common_default_gw_icon.png'))
  },
  get common_gw_q42(): Picture {
    return sharp(require('../../../assets/common/common_gw_q42.png'))
  },
  get common_gw_q43(): Picture {
    return sharp(require('../../../assets/common/common_gw_q43.png'))
  },
  get scene_open_check(): Picture {
    return sharp(require('../../../assets/common/scene_open_check.png'))
  },
  // White and black are separate files, so a caller picks the getter that suits its background and
  // needs no `tintColor`.
  get common_nav_back_white(): Picture {
    return sharp(require('../../../assets/common/common_nav_back_white.png'))
  },
  get common_nav_back_black(): Picture {
    return sharp(require('../../../assets/common/common_nav_back_black.png'))
  },
  get common_icon_add(): Picture {
    return sharp(require('../../../assets/common/common_icon_add.png'))
  },
  get scene_icon_select(): Picture {
    return sharp(require('../../../assets/common/scene_icon_select.png'))
  },
  get common_icon_right(): Picture {
    return sharp(require('../../../assets/common/common_icon_right.png'))
  },
  get common_icon_select_green(): Picture {
    return sharp(require('../../../assets/common/common_icon_select_green.png'))
  },
  // Down and up are two files. A caller that shows an open or closed state switches the getter and
  // doesn't need to rotate the picture.
  get common_icon_arrow_down(): Picture {
    return sharp(require('../../../assets/common/common_icon_arrow_down.png'))
  },
  get common_icon_arrow_up(): Picture {
    return sharp(require('../../../assets/common/common_icon_arrow_up.png'))
  },
  // Upper and lower case in the path have to match the file exactly. A file system that ignores
  // case, as macOS has by default, hides a difference that breaks the bundle on Linux.
  get common_icon_svcOffline(): Picture {
    return sharp(require('../../../assets/common/common_icon_svcOffline.png'))
  },
  get common_icon_touch(): Picture {
    return sharp(require('../../../assets/common/common_icon_touch.png'))
  },
  get common_icon_face(): Picture {
    return sharp(require('../../../assets/common/common_icon_face.png'))
  },
  get common_icon_del(): Picture {
    return sharp(require('../../../assets/common/common_icon_del.png'))
  },
  get scene_personal_step_icon(): Picture {
    return sharp(require('../../../assets/common/scene_personal_step_icon.png'))
  },
  get common_smart_addOneDay(): Picture {
    return sharp(require('../../../assets/common/common_smart_addOneDay.png'))
  },
  get icon_abnormal(): Picture {
    return sharp(require('../../../assets/common/icon_abnormal.png'))
  },
  get icon_checkbox_default(): Picture {
    return sharp(require('../../../assets/common/icon_checkbox_default.png'))
  },
  get icon_checkbox_selected(): Picture {
    return sharp(require('../../../assets/common/icon_checkbox_selected.png'))
  },
  get icon_wifi_change(): Picture {
    return sharp(require('../../../assets/common/icon_wifi_change.png'))
  },
  get icon_alarm_video(): Picture {
    return sharp(require('../../../assets/common/icon_alarm_video.png'))
  },
  get common_monitor_delete(): Picture {
    return sharp(require('../../../assets/common/common_monitor_delete.png'))
  },
  get common_input_del(): Picture {
    return sharp(require('../../../assets/common/common_input_del.png'))
  },
  get icon_process_yes(): Picture {
    return sharp(require('../../../assets/common/icon_process_yes.png'))
  },
  get icon_houseMode_process(): Picture {
    return sharp(require('../../../assets/common/icon_houseMode_process.png'))
  },
  get icon_process_no(): Picture {
    return sharp(require('../../../assets/common/icon_process_no.png'))
  },
  get icon_svc_tip(): Picture {
    return sharp(require('../../../assets/common/icon_svc_tip.png'))
  },
  get icon_svc_room_selected(): Picture {
    return sharp(require('../../../assets/common/icon_svc_room_selected.png'))
  },
  get icon_floor_sort(): Picture {
    return sharp(require('../../../assets/common/icon_floor_sort.png'))
  },
  get icon_houseManage_sort(): Picture {
    return sharp(require('../../../assets/common/icon_houseManage_sort.png'))
  },
  get icon_common_time(): Picture {
    return sharp(require('../../../assets/common/icon_common_time.png'))
  },
  get icon_common_example(): Picture {
    return sharp(require('../../../assets/common/icon_common_example.png'))
  },
  // This name and the next one begin with `commom`, in the getter as in the file, so a search for
  // `common_` doesn't find them.
  get commom_bottom_modal_close(): Picture {
    return sharp(require('../../../assets/common/commom_bottom_modal_close.png'))
  },
  get commom_top_dialog_bg(): Picture {
    return sharp(require('../../../assets/common/commom_top_dialog_bg.png'))
  },
  get icon_light_circle(): Picture {
    return sharp(require('../../../assets/common/icon_light_circle.png'))
  },
  // A file of its own, not a size of `icon_light_circle`: the number is part of the name, and
  // neither getter falls back to the other.
  get icon_light_circle53(): Picture {
    return sharp(require('../../../assets/common/icon_light_circle53.png'))
  },
  // The getters for this name run from 3 down to 0. If a caller builds the name from a number, any
  // other number gives `undefined` and no error, so it has to limit the number to 0 to 3 first.
  get lock_battery_3(): Picture {
    return sharp(require('../../../assets/common/lock_battery_3.png'))
  },
  get lock_battery_2(): Picture {
    return sharp(require('../../../assets/common/lock_battery_2.png'))
  },
  get lock_battery_1(): Picture {
    return sharp(require('../../../assets/common/lock_battery_1.png'))
  },
  get lock_battery_0(): Picture {
    return sharp(require('../../../assets/common/lock_battery_0.png'))
  },
  // The numbers of these three names have two digits. A name built from a plain 1 would miss the
  // getter and give `undefined`.
  get common_test_house_01(): Picture {
    return sharp(require('../../../assets/common/common_test_house_01.png'))
  },
  get common_test_house_02(): Picture {
    return sharp(require('../../../assets/common/common_test_house_02.png'))
  },
  get common_test_house_03(): Picture {
    return sharp(require('../../../assets/common/common_test_house_03.png'))
  },
  get common_bg_success(): Picture {
    return sharp(require('../../../assets/common/common_bg_success.png'))
  },
  // The spelling `palyVideo` is the same in the getter and the file; callers have to use it as it
  // stands.
  get icon_mess_palyVideo(): Picture {
    return sharp(require('../../../assets/common/icon_mess_palyVideo.png'))
  },
  get icon_siri_add(): Picture {
    return sharp(require('../../../assets/common/icon_siri_add.png'))
  },
  get icon_lumeo_add(): Picture {
    return sharp(require('../../../assets/common/icon_lumeo_add.png'))
  },
  get icon_camera_close(): Picture {
    return sharp(require('../../../assets/common/icon_camera_close.png'))
  },
  get icon_camera_detail(): Picture {
    return sharp(require('../../../assets/common/icon_camera_detail.png'))
  },
  get icon_zuzezI_add(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_add.png'))
  },
  get icon_zuzezI_change(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_change.png'))
  },
  get icon_zuzezI_delete(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_delete.png'))
  },
  // Another file than `icon_zuzezI_change`, so a change to one picture leaves the other as it is.
  get icon_zuzezI_change1(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_change1.png'))
  },
  get icon_zuzezI_addItem(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_addItem.png'))
  },
  get icon_zuzezI_edit(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_edit.png'))
  },
  get icon_zuzezI_image(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_image.png'))
  },
  get icon_zuzezI_modal_close(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_modal_close.png'))
  },
  // Left and right are two files. A caller that swaps the getters in RTL shouldn't also set
  // `mirrorInRTL` of `PictureButton`, as the two would cancel each other out for mirrored arrows.
  get icon_zuzezI_left(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_left.png'))
  },
  get icon_zuzezI_right(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_right.png'))
  },
  get net_no_wan(): Picture {
    return sharp(require('../../../assets/common/net_no_wan.png'))
  },
  // Not the same file as `icon_lmx_del` further down; the names differ only in the prefix
  // `common_`.
  get common_icon_lmx_del(): Picture {
    return sharp(require('../../../assets/common/common_icon_lmx_del.png'))
  },
  get icon_create_tile(): Picture {
    return sharp(require('../../../assets/common/icon_create_tile.png'))
  },
  get icon_zuzezI_set_bg(): Picture {
    return sharp(require('../../../assets/common/icon_zuzezI_set_bg.png'))
  },
  get icon_lmx_smart_set(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_smart_set.png'))
  },
  get icon_lmx_curtain_edit(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_edit.png'))
  },
  get icon_lmx_del(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_del.png'))
  },
  // The curtain backgrounds exist for left, mid, right and top, each with the endings `_sl` and
  // `_ul`: 4 * 2 = 8 files. A new position needs both endings if callers choose between them by
  // state.
  get icon_lmx_curtain_bg_left_sl(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_left_sl.png'))
  },
  get icon_lmx_curtain_bg_left_ul(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_left_ul.png'))
  },
  get icon_lmx_curtain_bg_mid_sl(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_mid_sl.png'))
  },
  get icon_lmx_curtain_bg_mid_ul(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_mid_ul.png'))
  },
  get icon_lmx_curtain_bg_right_sl(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_right_sl.png'))
  },
  get icon_lmx_curtain_bg_right_ul(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_right_ul.png'))
  },
  get icon_lmx_curtain_bg_top_sl(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_top_sl.png'))
  },
  get icon_lmx_curtain_bg_top_ul(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_curtain_bg_top_ul.png'))
  },
  get icon_lmx_change(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_change.png'))
  },
  get icon_lmx_add(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_add.png'))
  },
  // Separate from `icon_lmx_add`, with a file of its own; both have to be replaced if the two
  // should keep a common look.
  get icon_lmx_add_full(): Picture {
    return sharp(require('../../../assets/common/icon_lmx_add_full.png'))
  },
}
