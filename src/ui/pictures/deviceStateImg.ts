// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Maps picture names to images for device state screens, with the work put off until a name is
 * read. Reading a property runs its getter, which loads one bundled asset through require, hands
 * the result to sharp and returns what sharp gives back. The object keeps no state of its own and
 * the getters do not depend on each other, so they can be read in any order. Which picture suits a
 * device is decided by the caller, who picks the key, and many keys follow patterns of number,
 * state or colour that differ from group to group.
 */
export const deviceStateImg = {
  // Being a getter, this is read as deviceStateImg.dev_light, without parentheses, and importing
  // the module loads no picture. The body runs again on each read, so sharp is called each time,
  // while require reuses the module it has already loaded. Copying the object with spread or
  // Object.values would run all the getters at once and lose the delay. There is no setter, so
  // assigning to the name throws in an ES module.
  get dev_light(): Picture {
    // The path has to stay a plain string literal, because the React Native bundler finds assets
    // by reading require calls at build time; a path joined from variables would not be resolved.
    // It is relative to this file: three steps up from src/ui/pictures reach the project root,
    // then assets/deviceStateImg. Moving this file means changing the paths, and a renamed or
    // deleted image breaks the bundle, not just the one picture.
    return sharp(require('../../../assets/deviceStateImg/dev_light.png'))
  },
  get dev_unlight(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dev_unlight.png'))
  },
  // The lock pair writes its state in camel case, lockOpen and lockClose, while later pairs use
  // _open and _close. Keys are case-sensitive, so a suffix helper made for those pairs does not
  // fit here.
  get icon_lockOpen(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_lockOpen.png'))
  },
  get icon_lockClose(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_lockClose.png'))
  },
  get dev_onoff_tap(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dev_onoff_tap.png'))
  },
  // One background and two dot variants, sl and unsl, are separate images, so a caller that draws
  // them together has to place and layer them itself.
  get lightIntensity_bg(): Picture {
    return sharp(require('../../../assets/deviceStateImg/lightIntensity_bg.png'))
  },
  get lightIntensity_sl_dot(): Picture {
    return sharp(require('../../../assets/deviceStateImg/lightIntensity_sl_dot.png'))
  },
  get lightIntensity_unsl_dot(): Picture {
    return sharp(require('../../../assets/deviceStateImg/lightIntensity_unsl_dot.png'))
  },
  // The close and open pictures are two independent keys; nothing here remembers which one
  // applies, so the caller must choose again whenever the state it displays changes.
  get dimming_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dimming_close.png'))
  },
  get dimming_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dimming_open.png'))
  },
  get dimming_tap_bar(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dimming_tap_bar.png'))
  },
  // The elect and power icons share one shape, icon_, then the kind, then _close or _open. A key
  // can therefore be put together from two parts, for example elect and open giving
  // icon_elect_open, and all four combinations exist.
  get icon_elect_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_elect_close.png'))
  },
  get icon_elect_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_elect_open.png'))
  },
  get icon_power_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_power_close.png'))
  },
  get icon_power_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_power_open.png'))
  },
  get dev_bg_scale(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dev_bg_scale.png'))
  },
  // The add and reduce icons each have a not and a pre variant, but the two pairs are listed in
  // opposite order. Select them by name and do not rely on their position in the object.
  get icon_add_not(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_add_not.png'))
  },
  get icon_add_pre(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_add_pre.png'))
  },
  get icon_reduce_pre(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_reduce_pre.png'))
  },
  get icon_reduce_not(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_reduce_not.png'))
  },
  get icon_dimming_choose_color(): Picture {
    return sharp(require('../../../assets/deviceStateImg/icon_dimming_choose_color.png'))
  },
  // This pair has alarm and normal but no offline picture, unlike the numbered device_state groups
  // from 6 to 31, so code shared with those groups needs its own choice for offline here.
  get dev_svc_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dev_svc_alarm.png'))
  },
  get dev_svc_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dev_svc_normal.png'))
  },
  // The suffixes of this pair are light and gray, not the green and gray used by the camera icons
  // further down, so the two sets cannot share a colour suffix.
  get device_status_attempera_light(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_status_attempera_light.png'))
  },
  get device_status_attempera_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_status_attempera_gray.png'))
  },
  // The mode numbers are 1, 2, 3, 5, 6 and 9, with gaps. A key built from a number at run time,
  // such as airConditioning_mode_4, gives undefined instead of an error, so a caller should check
  // the number or provide a fallback.
  get airConditioning_mode_1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_1.png'))
  },
  get airConditioning_mode_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_2.png'))
  },
  get airConditioning_mode_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_3.png'))
  },
  get airConditioning_mode_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_5.png'))
  },
  get airConditioning_mode_6(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_6.png'))
  },
  get airConditioning_mode_9(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_9.png'))
  },
  // Speed keys carry two numbers. The second names the set, 2, 3 or 5, and the first runs from 0
  // up to that number inclusive, so set 2 holds 0_2, 1_2 and 2_2. A first number above the second,
  // as in 3_2, has no getter and reads as undefined.
  get airConditioning_speed_0_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_0_2.png'))
  },
  get airConditioning_speed_1_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_1_2.png'))
  },
  get airConditioning_speed_2_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_2_2.png'))
  },
  // Set 3 has four pictures, 0_3 to 3_3. The same first number leads to a different file in each
  // set: 2 gives speed_2_2 in set 2 but speed_2_3 here, so both numbers must be known before
  // choosing.
  get airConditioning_speed_0_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_0_3.png'))
  },
  get airConditioning_speed_1_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_1_3.png'))
  },
  get airConditioning_speed_2_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_2_3.png'))
  },
  get airConditioning_speed_3_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_3_3.png'))
  },
  // Set 5 has six pictures, 0_5 to 5_5. There is no set 4, so a second number of 4 finds nothing
  // whatever the first one is.
  get airConditioning_speed_0_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_0_5.png'))
  },
  get airConditioning_speed_1_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_1_5.png'))
  },
  get airConditioning_speed_2_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_2_5.png'))
  },
  get airConditioning_speed_3_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_3_5.png'))
  },
  get airConditioning_speed_4_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_4_5.png'))
  },
  get airConditioning_speed_5_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_5_5.png'))
  },
  // These icons take a single number from 0 to 5, without the set number that the keys above need.
  // The range matches the first number of the largest set, so any first number valid there also
  // has an icon here.
  get airConditioning_speed_icon_0(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_icon_0.png'))
  },
  get airConditioning_speed_icon_1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_icon_1.png'))
  },
  get airConditioning_speed_icon_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_icon_2.png'))
  },
  get airConditioning_speed_icon_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_icon_3.png'))
  },
  get airConditioning_speed_icon_4(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_icon_4.png'))
  },
  get airConditioning_speed_icon_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_icon_5.png'))
  },
  // From here five names, mode, sweep, timer, speed and switch, each have an open and a close
  // picture. The mode and speed prefixes are shared with the numbered keys above, so
  // airConditioning_mode_ may be followed by a number or by a word, and code that parses keys must
  // allow for both.
  get airConditioning_mode_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_open.png'))
  },
  get airConditioning_mode_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_mode_close.png'))
  },
  get airConditioning_sweep_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_sweep_open.png'))
  },
  get airConditioning_sweep_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_sweep_close.png'))
  },
  get airConditioning_timer_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_timer_open.png'))
  },
  get airConditioning_timer_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_timer_close.png'))
  },
  get airConditioning_speed_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_open.png'))
  },
  get airConditioning_speed_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_speed_close.png'))
  },
  get airConditioning_switch_open(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_switch_open.png'))
  },
  get airConditioning_switch_close(): Picture {
    return sharp(require('../../../assets/deviceStateImg/airConditioning_switch_close.png'))
  },
  // The four directions use the words top, bottom, left and right, the same as the aiCamera_yuntai
  // group, so one direction value can complete a key in either group. None of these keys has a
  // colour suffix.
  get sweep_robot_top(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_top.png'))
  },
  get sweep_robot_bottom(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_bottom.png'))
  },
  get sweep_robot_left(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_left.png'))
  },
  get sweep_robot_right(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_right.png'))
  },
  // Colour and on/off are not free to combine: gray_off, green_off and green_on exist, but gray_on
  // does not. A caller that works out the two parts separately has to rule out gray with on, or it
  // gets undefined.
  get sweep_robot_gray_off(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_gray_off.png'))
  },
  get sweep_robot_green_off(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_green_off.png'))
  },
  get sweep_robot_green_on(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_green_on.png'))
  },
  get sweep_robot_water_level_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_water_level_gray.png'))
  },
  get sweep_robot_water_level_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/sweep_robot_water_level_green.png'))
  },
  // The resting picture comes in green and gray, while the four direction pictures below have a
  // single version each. Adding a colour to a direction, as in aiCamera_yuntai_top_gray, matches
  // no getter.
  get aiCamera_yuntai_normal_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_yuntai_normal_green.png'))
  },
  get aiCamera_yuntai_normal_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_yuntai_normal_gray.png'))
  },
  get aiCamera_yuntai_top(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_yuntai_top.png'))
  },
  get aiCamera_yuntai_bottom(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_yuntai_bottom.png'))
  },
  get aiCamera_yuntai_left(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_yuntai_left.png'))
  },
  get aiCamera_yuntai_right(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_yuntai_right.png'))
  },
  // Three camera groups begin with almost the same text: aiCamera_alarm_, aiCamera_alarmWhistle_
  // and aiCamera_alarm_light_. A search by the prefix aiCamera_alarm catches all of them, so
  // compare whole keys.
  get aiCamera_alarm_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarm_green.png'))
  },
  get aiCamera_alarm_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarm_gray.png'))
  },
  get aiCamera_capture_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_capture_green.png'))
  },
  get aiCamera_capture_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_capture_gray.png'))
  },
  // White light has gray, yellow and green versions, as alarmWhistle does, whereas the other
  // coloured camera icons have green and gray. Yellow is therefore a valid suffix for these two
  // groups alone.
  get aiCamera_whiteLight_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_whiteLight_gray.png'))
  },
  get aiCamera_whiteLight_yellow(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_whiteLight_yellow.png'))
  },
  get aiCamera_whiteLight_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_whiteLight_green.png'))
  },
  get aiCamera_alarmWhistle_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarmWhistle_gray.png'))
  },
  get aiCamera_alarmWhistle_yellow(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarmWhistle_yellow.png'))
  },
  get aiCamera_alarmWhistle_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarmWhistle_green.png'))
  },
  get aiCamera_replay_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_replay_green.png'))
  },
  get aiCamera_replay_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_replay_gray.png'))
  },
  // The sound keys put the state before the colour, so closed and gray is
  // aiCamera_sound_close_gray. All four combinations of close or open with green or gray exist.
  get aiCamera_sound_close_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_sound_close_green.png'))
  },
  get aiCamera_sound_close_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_sound_close_gray.png'))
  },
  get aiCamera_sound_open_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_sound_open_green.png'))
  },
  get aiCamera_sound_open_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_sound_open_gray.png'))
  },
  get aiCamera_talk_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_talk_green.png'))
  },
  get aiCamera_talk_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_talk_gray.png'))
  },
  get aiCamera_alarm_light_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarm_light_gray.png'))
  },
  get aiCamera_alarm_light_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_alarm_light_green.png'))
  },
  // The state part is fixed to open in both keys and just the colour varies; svc_88_close_green
  // has no getter.
  get svc_88_open_green(): Picture {
    return sharp(require('../../../assets/deviceStateImg/svc_88_open_green.png'))
  },
  get svc_88_open_gray(): Picture {
    return sharp(require('../../../assets/deviceStateImg/svc_88_open_gray.png'))
  },
  get aiCamera_fullScreen(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_fullScreen.png'))
  },
  get aiCamera_exit_fullScreen(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_exit_fullScreen.png'))
  },
  get aiCamera_lens_cover(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_lens_cover.png'))
  },
  // Pause has an l and an s version, but play has l alone. A toggle that keeps the s suffix while
  // switching from pause to play would ask for aiCamera_replay_play_s and receive undefined.
  get aiCamera_replay_pause_l(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_replay_pause_l.png'))
  },
  get aiCamera_replay_play_l(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_replay_play_l.png'))
  },
  get aiCamera_replay_pause_s(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_replay_pause_s.png'))
  },
  // The status numbers are 0, 1, 3 and 4. Status 2 has no picture, so code that builds the key
  // from a number needs a separate branch for it.
  get aiCamera_connect_status_0(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_connect_status_0.png'))
  },
  get aiCamera_connect_status_1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_connect_status_1.png'))
  },
  get aiCamera_connect_status_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_connect_status_3.png'))
  },
  get aiCamera_connect_status_4(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_connect_status_4.png'))
  },
  get aiCamera_switch_view(): Picture {
    return sharp(require('../../../assets/deviceStateImg/aiCamera_switch_view.png'))
  },
  // The covers are numbered 1 to 11 without gaps, starting at 1 and not 0. To cycle through them
  // from a zero-based index i, use i % 11 + 1: index 0 gives 1, index 10 gives 11 and index 11
  // returns to 1. Adding a cover means raising that 11 wherever a caller relies on it.
  get camera_record_cover_1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_1.png'))
  },
  get camera_record_cover_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_2.png'))
  },
  get camera_record_cover_3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_3.png'))
  },
  get camera_record_cover_4(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_4.png'))
  },
  get camera_record_cover_5(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_5.png'))
  },
  get camera_record_cover_6(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_6.png'))
  },
  get camera_record_cover_7(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_7.png'))
  },
  get camera_record_cover_8(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_8.png'))
  },
  get camera_record_cover_9(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_9.png'))
  },
  get camera_record_cover_10(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_10.png'))
  },
  get camera_record_cover_11(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_record_cover_11.png'))
  },
  get camera_no_record_bg(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_no_record_bg.png'))
  },
  // This asset is a .jpg, while the others in the object are .png. The extension is part of the
  // literal path, so a bulk edit that assumes .png would break the build here.
  get svc_48_instructions_img(): Picture {
    return sharp(require('../../../assets/deviceStateImg/svc_48_instructions_img.jpg'))
  },
  // The number follows bg directly, giving bg1 to bg3, without the underscore used in
  // svc_57_img_1. The keys with an extra part before bg form separate sets and do not continue
  // this numbering.
  get camera_config_wifi_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_bg1.png'))
  },
  get camera_config_wifi_bg2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_bg2.png'))
  },
  get camera_config_wifi_bg3(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_bg3.png'))
  },
  get dev_infrared_openLearn(): Picture {
    return sharp(require('../../../assets/deviceStateImg/dev_infrared_openLearn.png'))
  },
  get svc_57_img_1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/svc_57_img_1.png'))
  },
  get svc_57_img_2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/svc_57_img_2.png'))
  },
  // The part between wifi_ and _bg selects the set, and the sets differ in size: KX62 and KX64
  // have bg1 and bg2, while DHEM01, XM01 and XM02 have just bg1. Code that steps through the
  // pictures has to know the count for each set.
  get camera_config_wifi_KX62_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_KX62_bg1.png'))
  },
  get camera_config_wifi_KX62_bg2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_KX62_bg2.png'))
  },
  get camera_config_wifi_KX64_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_KX64_bg1.png'))
  },
  get camera_config_wifi_KX64_bg2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_KX64_bg2.png'))
  },
  get camera_config_wifi_DHEM01_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_DHEM01_bg1.png'))
  },
  // Loads the same file as camera_config_wifi_KX62_bg2, so the key and the file name differ here.
  // Replacing that image changes both pictures, and removing it breaks both getters.
  get camera_config_wifi_KX62_add_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_KX62_bg2.png'))
  },
  get thermostat_unset(): Picture {
    return sharp(require('../../../assets/deviceStateImg/thermostat_unset.png'))
  },
  get hs_music_add_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/hs_music_add_bg1.png'))
  },
  get hs_music_icon(): Picture {
    return sharp(require('../../../assets/deviceStateImg/hs_music_icon.png'))
  },
  get camera_config_wifi_XM01_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_XM01_bg1.png'))
  },
  get camera_config_wifi_XM02_bg1(): Picture {
    return sharp(require('../../../assets/deviceStateImg/camera_config_wifi_XM02_bg1.png'))
  },
  get yaokan_config_wifi_bg(): Picture {
    return sharp(require('../../../assets/deviceStateImg/yaokan_config_wifi_bg.png'))
  },
  // Here the keys are device_state_, a number and a state. Numbers 6 and 7 have alarm, normal,
  // offline and warning, so number 6 with warning gives device_state_6_warning.
  get device_state_6_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_6_alarm.png'))
  },
  get device_state_6_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_6_normal.png'))
  },
  get device_state_6_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_6_offline.png'))
  },
  get device_state_6_warning(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_6_warning.png'))
  },
  get device_state_7_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_7_alarm.png'))
  },
  get device_state_7_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_7_normal.png'))
  },
  get device_state_7_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_7_offline.png'))
  },
  get device_state_7_warning(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_7_warning.png'))
  },
  // From 8 on, the numbered groups have no warning picture. A caller that passes the states of 6
  // and 7 through unchanged gets undefined for device_state_8_warning, so warning must be mapped
  // to another state first.
  get device_state_8_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_8_alarm.png'))
  },
  get device_state_8_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_8_normal.png'))
  },
  get device_state_8_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_8_offline.png'))
  },
  // The numbers jump from 8 to 15 and go on with 16, 23, 25, 31 and 59. They act as identifiers,
  // not as positions, so looping over a range would hit many keys that do not exist.
  get device_state_15_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_15_alarm.png'))
  },
  get device_state_15_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_15_normal.png'))
  },
  get device_state_15_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_15_offline.png'))
  },
  get device_state_16_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_16_alarm.png'))
  },
  get device_state_16_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_16_normal.png'))
  },
  get device_state_16_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_16_offline.png'))
  },
  get device_state_23_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_23_alarm.png'))
  },
  get device_state_23_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_23_normal.png'))
  },
  get device_state_23_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_23_offline.png'))
  },
  get device_state_25_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_25_alarm.png'))
  },
  get device_state_25_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_25_normal.png'))
  },
  get device_state_25_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_25_offline.png'))
  },
  get device_state_31_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_31_alarm.png'))
  },
  get device_state_31_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_31_normal.png'))
  },
  get device_state_31_offline(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_31_offline.png'))
  },
  // Number 31 has this second alarm picture in addition to alarm, normal and offline. The 2 is
  // attached without an underscore and no other number has an alarm2, so it needs its own case in
  // shared code.
  get device_state_31_alarm2(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_31_alarm2.png'))
  },
  // Number 59 departs from the plain state suffix. Disarmed stands alone, and the other four keys
  // join open or close with normal or alarm; there is no offline and no bare normal or alarm, so
  // device_state_59_alarm reads as undefined.
  get device_state_59_disarmed(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_59_disarmed.png'))
  },
  get device_state_59_open_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_59_open_normal.png'))
  },
  get device_state_59_open_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_59_open_alarm.png'))
  },
  // Open or close comes before normal or alarm, so a closed device in alarm is
  // device_state_59_close_alarm. Settle disarmed before building such a key, since it has no open
  // or close form.
  get device_state_59_close_normal(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_59_close_normal.png'))
  },
  get device_state_59_close_alarm(): Picture {
    return sharp(require('../../../assets/deviceStateImg/device_state_59_close_alarm.png'))
  },
}
