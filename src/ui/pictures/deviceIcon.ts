// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Supplies device-related pictures by name: controls, status icons, backgrounds and setup guides.
 * Reading a property requires one PNG from assets/deviceIcon and returns what sharp makes of it.
 * Metro evaluates an asset module once and reuses it, but sharp is called again on each read. The
 * deferred require delays evaluation, not packaging: Metro bundles each file named here whether or
 * not its getter is ever read. Families of names share a prefix and differ in a state, level or
 * language suffix, so callers that compose names depend on the exact spelling.
 */
export const deviceIcon = {
  // The property name normally equals the file's base name, which makes an asset easy to trace
  // from a caller. The exceptions are three names ending in _en that reuse the file of the name
  // without the suffix.
  get icon_devCheck(): Picture {
    // The compiler does not check that this path exists. A missing or renamed file shows up when
    // Metro bundles the app, so a passing type check alone does not prove that an asset change
    // works.
    return sharp(require('../../../assets/deviceIcon/icon_devCheck.png'))
  },
  // Picture is React Native's ImageSourcePropType, a union that covers a numeric asset id, a
  // source object and an array of source objects. Callers should hand the value to an image
  // component and not assume one of those shapes.
  get icon_fortify(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_fortify.png'))
  },
  get icon_withdrawal(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_withdrawal.png'))
  },
  get icon_devdetail_alarmlog(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devdetail_alarmlog.png'))
  },
  get icon_scene_bind(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_scene_bind.png'))
  },
  // The next, pre and del entries share the icon_floatiFrame_ prefix, and the files on disk are
  // spelled the same way. A rename has to cover the property, the file and the callers together.
  get icon_floatiFrame_next(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floatiFrame_next.png'))
  },
  get icon_floatiFrame_pre(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floatiFrame_pre.png'))
  },
  get icon_floatiFrame_del(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floatiFrame_del.png'))
  },
  get icon_checkScreen(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_checkScreen.png'))
  },
  get icon_checkIcon(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_checkIcon.png'))
  },
  get icon_smart_setSmart(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_smart_setSmart.png'))
  },
  // The ending sacn is the spelling used by both the property and the file, so searching for
  // "scan" will not find this entry.
  get icon_addDevice_sacn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_addDevice_sacn.png'))
  },
  get icon_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_offline.png'))
  },
  // Collected and uncollected are two separate pictures, so a toggle swaps the whole source. The
  // second name has a capital C, icon_svc_unCollect, and cannot be formed by putting "un" in front
  // of "collect".
  get icon_svc_collect(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_collect.png'))
  },
  get icon_svc_unCollect(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_unCollect.png'))
  },
  get icon_svcName_edit(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcName_edit.png'))
  },
  // This and icon_devAdd_success form a pair with the same prefix, so a result can select between
  // the endings fail and success.
  get icon_devAdd_fail(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devAdd_fail.png'))
  },
  get icon_devAdd_success(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devAdd_success.png'))
  },
  // A different file from icon_devAdd_fail despite the similar name. The two are not
  // interchangeable, because each loads its own picture.
  get icon_addDev_faild(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_addDev_faild.png'))
  },
  get icon_empty_devlist(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_empty_devlist.png'))
  },
  // The variant number follows the name directly, without an underscore, and the first variant has
  // no number. A composed icon_empty_devlist1 or icon_empty_devlist_2 would be undefined.
  get icon_empty_devlist2(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_empty_devlist2.png'))
  },
  get icon_svc_light(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_light.png'))
  },
  // The four icon_rss_ entries are numbered from 1 without padding. A level of 0 or 5 has no
  // entry, so a computed level must be kept within 1 to 4 before it becomes part of a name.
  get icon_rss_1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_rss_1.png'))
  },
  get icon_rss_2(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_rss_2.png'))
  },
  get icon_rss_3(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_rss_3.png'))
  },
  get icon_rss_4(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_rss_4.png'))
  },
  get icon_svc_more(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_more.png'))
  },
  get icon_svc_back(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_back.png'))
  },
  get icon_find_dev_tip(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_find_dev_tip.png'))
  },
  // These five names use two digits, unlike the icon_rss_ family. Level 3 must be written as 03 to
  // reach icon_svcDetails_singal_03; an unpadded icon_svcDetails_singal_3 gives undefined.
  get icon_svcDetails_singal_01(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcDetails_singal_01.png'))
  },
  get icon_svcDetails_singal_02(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcDetails_singal_02.png'))
  },
  get icon_svcDetails_singal_03(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcDetails_singal_03.png'))
  },
  get icon_svcDetails_singal_04(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcDetails_singal_04.png'))
  },
  // The highest level in this family is 05, one more than icon_rss_ offers. A level scaled for one
  // family therefore cannot be used unchanged for the other.
  get icon_svcDetails_singal_05(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcDetails_singal_05.png'))
  },
  get icon_change_mode(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_change_mode.png'))
  },
  get icon_devDetail_backlight(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devDetail_backlight.png'))
  },
  get icon_bind_scene(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_bind_scene.png'))
  },
  get icon_devDetail_more(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devDetail_more.png'))
  },
  get icon_svcDetail_find(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcDetail_find.png'))
  },
  // Both states carry a suffix here, _ul and _sl. That differs from the smart and smart_sl pair in
  // customize, where one state is the bare name, so code that appends suffixes cannot treat the
  // two objects alike.
  get icon_smart_ul(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_smart_ul.png'))
  },
  get icon_smart_sl(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_smart_sl.png'))
  },
  get icon_svc_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_bg.png'))
  },
  get icon_notDevice(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_notDevice.png'))
  },
  get icon_svc_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svc_offline.png'))
  },
  get icon_svcPopup_back(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcPopup_back.png'))
  },
  get icon_addDevice_line(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_addDevice_line.png'))
  },
  get addDevice_devIcon_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/addDevice_devIcon_bg.png'))
  },
  get icon_svcPopup_arrow(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_svcPopup_arrow.png'))
  },
  // Two separate pictures for cipher text and plain text. The getter knows nothing of the field it
  // sits beside, so the caller must change the icon and the field's visibility together.
  get icon_dev_cipherText(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dev_cipherText.png'))
  },
  get icon_dev_plainText(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dev_plainText.png'))
  },
  // Follows the same _ul and _sl suffix scheme as icon_smart_ul, so one helper that appends the
  // suffix can serve both families.
  get icon_select_ul(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_select_ul.png'))
  },
  get icon_select_sl(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_select_sl.png'))
  },
  get icon_arrow(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_arrow.png'))
  },
  // The outlined and filled stars are separate images selected by name, so showing the other state
  // means reading icon_btn_solidStar and not tinting this one.
  get icon_btn_hollowStar(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_btn_hollowStar.png'))
  },
  get icon_btn_solidStar(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_btn_solidStar.png'))
  },
  // Several add icons exist side by side, including icon_header_add, icon_devList_add and
  // icon_miniAdd. Each has its own file, so replacing icon_add.png leaves the others as they were.
  get icon_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_add.png'))
  },
  get icon_header_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_header_add.png'))
  },
  get icon_monitor(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_monitor.png'))
  },
  get icon_device_share(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_device_share.png'))
  },
  get icon_devList_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devList_add.png'))
  },
  get icon_deviceIcon_infraredAdd(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_deviceIcon_infraredAdd.png'))
  },
  get icon_miniAdd(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_miniAdd.png'))
  },
  // The endings normal, ring and fire complete the icon_dev_ prefix, which icon_dev_cipherText and
  // icon_dev_plainText also use. Filtering names by that prefix would therefore pick up more than
  // these three.
  get icon_dev_normal(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dev_normal.png'))
  },
  get icon_dev_ring(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dev_ring.png'))
  },
  get icon_dev_fire(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dev_fire.png'))
  },
  // Shares the icon_lc_wifi_ prefix with the signal levels but is not one of them; the level names
  // continue with signal_ and a digit.
  get icon_lc_wifi_refresh(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_wifi_refresh.png'))
  },
  // Signal pictures run from 1 to 4, and no entry stands for zero. A reading of 0 would compose
  // icon_lc_wifi_signal_0, which is undefined, so the caller needs its own answer for that case.
  get icon_lc_wifi_signal_1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_wifi_signal_1.png'))
  },
  get icon_lc_wifi_signal_2(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_wifi_signal_2.png'))
  },
  get icon_lc_wifi_signal_3(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_wifi_signal_3.png'))
  },
  get icon_lc_wifi_signal_4(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_wifi_signal_4.png'))
  },
  get icon_mini_line(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_line.png'))
  },
  get icon_mini_tip(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_tip.png'))
  },
  get icon_mini_clock(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_clock.png'))
  },
  // The capital H is significant: this is icon_Hue, while the bridge and serial pictures further
  // down begin with icon_hue_. Searching for one form with case matching on misses the other.
  get icon_Hue(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_Hue.png'))
  },
  // Open, pause and close are separate button pictures, and the thumb and btn_bg entries supply
  // further parts under the same prefix. Since each is its own source, they can be replaced one at
  // a time.
  get icon_curtain_open(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_curtain_open.png'))
  },
  get icon_curtain_pause(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_curtain_pause.png'))
  },
  get icon_curtain_close(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_curtain_close.png'))
  },
  get icon_curtain_thumb(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_curtain_thumb.png'))
  },
  get icon_curtain_btn_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_curtain_btn_bg.png'))
  },
  get icon_floorHeat_temp(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_temp.png'))
  },
  get icon_floorHeat_systemSet(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_systemSet.png'))
  },
  // The ending is dorp in both the property and the file name. It is a separate entry from the
  // floor heating names that end in _drop, such as icon_floorHeat_add_drop.
  get icon_floorHeat_dorp(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_dorp.png'))
  },
  get icon_floorHeat_openTime(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_openTime.png'))
  },
  get icon_floorHeat_overTemp(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_overTemp.png'))
  },
  get icon_floorHeat_reset(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_reset.png'))
  },
  get icon_floorHeat_backLash(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_backLash.png'))
  },
  get icon_floorHeat_alarm(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_alarm.png'))
  },
  // The add control has three variants: default, drop and not. The reduce control has the same
  // three, so one variant value can drive both names, for example icon_floorHeat_add_not together
  // with icon_floorHeat_reduce_not.
  get icon_floorHeat_add_default(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_add_default.png'))
  },
  get icon_floorHeat_add_drop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_add_drop.png'))
  },
  get icon_floorHeat_add_not(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_add_not.png'))
  },
  // The off and on pictures come in default and drop but have no not variant. Passing the value
  // used for add and reduce straight through would produce icon_floorHeat_off_not, which is
  // undefined.
  get icon_floorHeat_off_default(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_off_default.png'))
  },
  get icon_floorHeat_off_drop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_off_drop.png'))
  },
  get icon_floorHeat_on_default(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_on_default.png'))
  },
  get icon_floorHeat_on_drop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_on_drop.png'))
  },
  get icon_floorHeat_reduce_default(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_reduce_default.png'))
  },
  get icon_floorHeat_reduce_drop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_reduce_drop.png'))
  },
  // Completes the reduce set. With add it accounts for the two floor heating controls that have a
  // _not picture.
  get icon_floorHeat_reduce_not(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_reduce_not.png'))
  },
  get icon_floorHeat_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_floorHeat_bg.png'))
  },
  get icon_devIcon_power(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_devIcon_power.png'))
  },
  get icon_onoff_img(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_onoff_img.png'))
  },
  get icon_socket_img(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_socket_img.png'))
  },
  // Uses the shorter ic_ prefix, as the television keys do, so a helper that always puts icon_ in
  // front cannot reach this pair. The state is the last part, on or off.
  get ic_insert_card_on(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_insert_card_on.png'))
  },
  get ic_insert_card_off(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_insert_card_off.png'))
  },
  // The counterpart of up in this family is drop, not down. The television and drying rack entries
  // do use down, so a shared direction value needs translating before it is used here.
  get icon_dimming_up(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_up.png'))
  },
  get icon_dimming_drop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_drop.png'))
  },
  // The open and close endings match those of the curtain buttons, yet the files are separate, so
  // restyling one family does not touch the other.
  get icon_dimming_open(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_open.png'))
  },
  get icon_dimming_close(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_close.png'))
  },
  get icon_dimming_coordinate(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_coordinate.png'))
  },
  get icon_dimming_breathe(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_breathe.png'))
  },
  get icon_dimming_flashing(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_flashing.png'))
  },
  get icon_dimming_light(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_light.png'))
  },
  get icon_dimming_addMode(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dimming_addMode.png'))
  },
  // High and normal are the two endings of this kind here. There is no icon_infrared_low, so a
  // three-step scale has to be mapped onto these two names.
  get icon_infrared_high(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_high.png'))
  },
  get icon_infrared_normal(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_normal.png'))
  },
  get icon_infrared_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_add.png'))
  },
  get icon_infrared_learn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_learn.png'))
  },
  get icon_infrared_ul(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_ul.png'))
  },
  get icon_infrared_sl(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_sl.png'))
  },
  // The capitals differ between neighbours: oneByOne starts in lower case, while OnceMatch starts
  // with a capital O. A file whose case does not match can still resolve on a case-insensitive
  // disk and then fail to bundle on a case-sensitive one.
  get icon_infrared_oneByOne(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_oneByOne.png'))
  },
  get icon_infrared_OnceMatch(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_OnceMatch.png'))
  },
  // The background for the OnceMatch picture has its own entry and is not combined with it, so a
  // caller that wants both must read both names.
  get icon_infrared_OnceMatch_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_OnceMatch_bg.png'))
  },
  get ic_tv_power(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_power.png'))
  },
  get ic_tv_input(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_input.png'))
  },
  get ic_tv_home(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_home.png'))
  },
  // Volume and channel each have an up and a down entry, but volume is shortened to vol while
  // channel is written in full. The names to compose are ic_tv_vol_up and ic_tv_channel_up.
  get ic_tv_vol_up(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_vol_up.png'))
  },
  get ic_tv_vol_down(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_vol_down.png'))
  },
  get ic_tv_back(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_back.png'))
  },
  get ic_tv_channel_up(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_channel_up.png'))
  },
  get ic_tv_channel_down(): Picture {
    return sharp(require('../../../assets/deviceIcon/ic_tv_channel_down.png'))
  },
  // The names hold two parts after the prefix, and the set is not a full grid: 1_1 to 1_3, 2_1 and
  // 2_2, then 3_3. Building a name from two free numbers can miss, as 2_3 does.
  get icon_lumeo_1_1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_1_1.png'))
  },
  get icon_lumeo_1_2(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_1_2.png'))
  },
  get icon_lumeo_1_3(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_1_3.png'))
  },
  get icon_lumeo_2_1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_2_1.png'))
  },
  get icon_lumeo_2_2(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_2_2.png'))
  },
  // Here a letter takes the place of the first number, with 5 and 6 as the second part. Code that
  // parses these names as two integers would get NaN for the s.
  get icon_lumeo_s_5(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_s_5.png'))
  },
  get icon_lumeo_s_6(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_s_6.png'))
  },
  get icon_lumeo_3_3(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_3_3.png'))
  },
  get icon_lumeo_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_add.png'))
  },
  get icon_lumeo_delete(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_delete.png'))
  },
  get icon_lumeo_sort(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_sort.png'))
  },
  // A second sort picture, numbered 1 although the first has no number. Replacing
  // icon_lumeo_sort.png does not affect it.
  get icon_lumeo_sort_1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_sort_1.png'))
  },
  get icon_lumeo_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_bg.png'))
  },
  // The names describe states in words, not levels, so a numeric reading has to be mapped to a
  // name by the caller. The family also has its own offline picture, separate from icon_offline
  // and icon_svc_offline.
  get icon_presence_unmanned(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_presence_unmanned.png'))
  },
  // The prefix is icon_predence_ here and icon_presence_ in the four related entries. A template
  // built on the common prefix does not reach this one, so its full name must be written out.
  get icon_predence_slight_fretting(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_predence_slight_fretting.png'))
  },
  get icon_presence_breathe(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_presence_breathe.png'))
  },
  get icon_presence_move_drastically(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_presence_move_drastically.png'))
  },
  get icon_presence_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_presence_offline.png'))
  },
  // Three positions are offered: up, mid and down. The middle one is shortened to mid, so a value
  // such as "middle" needs mapping first.
  get icon_dryRack_up(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dryRack_up.png'))
  },
  get icon_dryRack_mid(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dryRack_mid.png'))
  },
  get icon_dryRack_down(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_dryRack_down.png'))
  },
  // The icon_lock_ prefix covers many kinds of picture: lock states, door states, key types, user
  // forms and numbered entries. Enumerating by that prefix mixes them together, so choose by full
  // name or by a longer prefix.
  get icon_lock_open(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_open.png'))
  },
  get icon_lock_close(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_close.png'))
  },
  get icon_lock_antiLock(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_antiLock.png'))
  },
  get icon_lock_peopleStay(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_peopleStay.png'))
  },
  get icon_lock_systemLock(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_systemLock.png'))
  },
  get icon_lock_destroy(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_destroy.png'))
  },
  get icon_lock_hijacked(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_hijacked.png'))
  },
  get icon_lock_state_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_state_bg.png'))
  },
  // Not the same as icon_lock_open: this name repeats the word lock and loads its own file. The
  // door entries that follow distinguish doorUnlock from doorOpen in the same way, each with a
  // separate picture.
  get icon_lock_lockOpen(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_lockOpen.png'))
  },
  get icon_lock_doorUnlock(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_doorUnlock.png'))
  },
  get icon_lock_doorOpen(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_doorOpen.png'))
  },
  get icon_lock_doorNotDisturb(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_doorNotDisturb.png'))
  },
  get icon_lock_doorPlate(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_doorPlate.png'))
  },
  // The icon_lock_key_ prefix groups five pictures by key type: card, finger, pass, frictionRidge
  // and face. A type outside that list has no fallback entry, so a lookup with it returns
  // undefined.
  get icon_lock_key_card(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_key_card.png'))
  },
  get icon_lock_key_finger(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_key_finger.png'))
  },
  get icon_lock_key_pass(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_key_pass.png'))
  },
  get icon_lock_key_frictionRidge(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_key_frictionRidge.png'))
  },
  get icon_lock_key_face(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_key_face.png'))
  },
  get icon_lock_messageMore(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_messageMore.png'))
  },
  // The name is sharpass, in one word and without a second p, and the file matches. It is
  // unrelated to the sharp function that wraps the image, which a text search for "sharp" will
  // also turn up.
  get icon_lock_sharpass(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_sharpass.png'))
  },
  // This name extends icon_lock_tempPass, so a search or replacement on the shorter name also hits
  // this entry. Rename either one by matching the whole name.
  get icon_lock_tempPass_reset(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_tempPass_reset.png'))
  },
  get icon_lock_tempPass(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_tempPass.png'))
  },
  get icon_lock_touchID(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_touchID.png'))
  },
  get icon_lock_userAdd_name(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_userAdd_name.png'))
  },
  get icon_lock_userAdd_pass(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_userAdd_pass.png'))
  },
  get icon_lock_userAdd_time(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_userAdd_time.png'))
  },
  get icon_lock_userManager(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_userManager.png'))
  },
  // The digits are part of a text name and the leading zero counts. Converting 0103032 to a number
  // and back gives 103032, and icon_lock_103032 does not exist, so identifiers used in this lookup
  // must stay strings.
  get icon_lock_0103032(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_0103032.png'))
  },
  get icon_lock_0103022(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_0103022.png'))
  },
  // From here on the numbered names have six digits, while the two before have seven. Do not pad
  // or cut an identifier to a fixed length before looking it up.
  get icon_lock_010072(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010072.png'))
  },
  get icon_lock_010101(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010101.png'))
  },
  get icon_lock_010111(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010111.png'))
  },
  get icon_lock_010121(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010121.png'))
  },
  // Differs from the entry before it only in the last digit, 2 instead of 1, and has its own file.
  // Matching on the first five digits would confuse the two.
  get icon_lock_010122(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010122.png'))
  },
  get icon_lock_010132(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010132.png'))
  },
  get icon_lock_010141(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010141.png'))
  },
  get icon_lock_010142(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010142.png'))
  },
  get icon_lock_010151(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010151.png'))
  },
  get icon_lock_010161(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010161.png'))
  },
  get icon_lock_010191(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010191.png'))
  },
  get icon_lock_010201(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010201.png'))
  },
  get icon_lock_010232(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010232.png'))
  },
  get icon_lock_010242(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010242.png'))
  },
  // Last of the numbered lock pictures. The numbers have gaps, for example between 010201 and
  // 010232, so the entries cannot be walked by counting; an identifier with no entry needs a
  // fallback chosen by the caller.
  get icon_lock_010252(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lock_010252.png'))
  },
  get icon_doorbell_answer(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_doorbell_answer.png'))
  },
  get icon_doorbell_refuse(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_doorbell_refuse.png'))
  },
  // Word order and spacing differ from the two entries above: bg comes first and door_bell is
  // split by an underscore. A filter on icon_doorbell_ therefore leaves this background out.
  get bg_door_bell(): Picture {
    return sharp(require('../../../assets/deviceIcon/bg_door_bell.png'))
  },
  // The sound state is the last part of the name. The picture says nothing about the actual audio
  // state, so the caller has to keep the two in step.
  get icon_camera_sound_on(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_sound_on.png'))
  },
  get icon_camera_sound_off(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_sound_off.png'))
  },
  get icon_camera_talk(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_talk.png'))
  },
  get icon_camera_alarm(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_alarm.png'))
  },
  get icon_camera_lock(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_lock.png'))
  },
  get icon_camera_snapshot(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_snapshot.png'))
  },
  // Failure, connecting, offline and no_wifi are distinct pictures, which lets a screen tell the
  // reasons for a missing image apart. The caller decides which applies, as nothing here ranks
  // them.
  get icon_camera_connect_fail(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_connect_fail.png'))
  },
  get icon_camera_connecting(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_connecting.png'))
  },
  get icon_camera_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_offline.png'))
  },
  get icon_camera_no_wifi(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_no_wifi.png'))
  },
  get icon_camera_back(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_back.png'))
  },
  // The digit follows item directly, so the third name is icon_camera_item3 and not
  // icon_camera_item_3. Numbering starts at 1, which means a zero-based list position needs one
  // added.
  get icon_camera_item1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_item1.png'))
  },
  get icon_camera_item2(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_item2.png'))
  },
  get icon_camera_item3(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_item3.png'))
  },
  // The two variants end in sc and uc, not in the on and off used by the camera sound icons, so
  // the camera's suffix logic cannot be reused here.
  get icon_eques_sound_sc(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_eques_sound_sc.png'))
  },
  get icon_eques_sound_uc(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_eques_sound_uc.png'))
  },
  get icon_lumeo_img(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lumeo_img.png'))
  },
  get icon_music(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_music.png'))
  },
  // Suspend and Puase are separate files with separate names. The second is spelled the same in
  // the property and on disk, so a lookup for icon_musicPause gives undefined.
  get icon_musicSuspend(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicSuspend.png'))
  },
  get icon_musicPuase(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicPuase.png'))
  },
  get icon_musicList(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicList.png'))
  },
  get icon_musicSound(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicSound.png'))
  },
  get icon_musicNext(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicNext.png'))
  },
  get icon_musicPre(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicPre.png'))
  },
  get icon_musicAdd(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicAdd.png'))
  },
  get icon_musicMode(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicMode.png'))
  },
  get icon_musicRight(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicRight.png'))
  },
  // Close in name to icon_musicOneLoop and icon_musicSmartOne, but each of the three loads a
  // different file. Check the full name before swapping one for another.
  get icon_musicOne(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicOne.png'))
  },
  get icon_musicRandom(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicRandom.png'))
  },
  get icon_musicListPlay(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicListPlay.png'))
  },
  get icon_musicNow(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicNow.png'))
  },
  get icon_musicSmartOne(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicSmartOne.png'))
  },
  get icon_musicSmartTwo(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicSmartTwo.png'))
  },
  get icon_musicOneLoop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicOneLoop.png'))
  },
  get icon_musicSmartLoop(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_musicSmartLoop.png'))
  },
  // The music, play and sound buttons each have a partner ending in _offline. A caller can append
  // that suffix to the normal name, and a button added to this family needs both files for that to
  // keep working.
  get svc_32_btn_music(): Picture {
    return sharp(require('../../../assets/deviceIcon/svc_32_btn_music.png'))
  },
  get svc_32_btn_music_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/svc_32_btn_music_offline.png'))
  },
  get svc_32_btn_play(): Picture {
    return sharp(require('../../../assets/deviceIcon/svc_32_btn_play.png'))
  },
  get svc_32_btn_play_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/svc_32_btn_play_offline.png'))
  },
  get svc_32_btn_sound(): Picture {
    return sharp(require('../../../assets/deviceIcon/svc_32_btn_sound.png'))
  },
  get svc_32_btn_sound_offline(): Picture {
    return sharp(require('../../../assets/deviceIcon/svc_32_btn_sound_offline.png'))
  },
  // The device kind comes before the fixed ending _wifi_config. Camera, doorbell, infrared and
  // appliance are covered; other kinds have no entry and no general picture to fall back on.
  get icon_camera_wifi_config(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_wifi_config.png'))
  },
  get icon_doorbell_wifi_config(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_doorbell_wifi_config.png'))
  },
  get icon_infrared_wifi_config(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_infrared_wifi_config.png'))
  },
  get icon_appliance_wifi_config(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_appliance_wifi_config.png'))
  },
  get icon_gwadd_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_gwadd_bg.png'))
  },
  get icon_eques_addDesc(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_eques_addDesc.png'))
  },
  get icon_mini_wifi(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_wifi.png'))
  },
  // Loads icon_mini_wifi.png, the same file as the name without _en. Callers can add the language
  // suffix here, but both languages show one image, and replacing it changes both.
  get icon_mini_wifi_en(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_wifi.png'))
  },
  get icon_mini_sn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_sn.png'))
  },
  get icon_mini_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_add.png'))
  },
  // The word reset comes before add, so this is not reachable by appending a suffix to
  // icon_mini_add. It has its own file.
  get icon_mini_reset_add(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_mini_reset_add.png'))
  },
  get icon_vudavo_bg(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_vudavo_bg.png'))
  },
  get icon_lc_linkWifiTip(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_linkWifiTip.png'))
  },
  // Shares icon_lc_linkWifiTip.png with the entry above. Giving English its own picture takes a
  // new file and a change to this path, while callers can keep using the same name.
  get icon_lc_linkWifiTip_en(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_linkWifiTip.png'))
  },
  get icon_lc_out_lilinkWifiTip(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_out_lilinkWifiTip.png'))
  },
  // Repeats the arrangement of icon_lc_linkWifiTip_en: the _en name and the plain name both
  // resolve to icon_lc_out_lilinkWifiTip.png. Deleting that file would break both entries at
  // bundling time.
  get icon_lc_out_lilinkWifiTip_en(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lc_out_lilinkWifiTip.png'))
  },
  get icon_hue_bridge(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_hue_bridge.png'))
  },
  get icon_hue_sn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_hue_sn.png'))
  },
  // A second serial picture beside icon_hue_sn. The first has no number, so a loop that counts
  // from 1 finds this one and misses the other.
  get icon_hue_sn_1(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_hue_sn_1.png'))
  },
  // The suffix marks the normal state here, and the bare name icon_camera_wideDynamic is the other
  // one. That is the reverse of pairs such as svc_32_btn_play, where the bare name is the ordinary
  // picture.
  get icon_camera_wideDynamic_normal(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_wideDynamic_normal.png'))
  },
  get icon_camera_wideDynamic(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_camera_wideDynamic.png'))
  },
  // Both languages carry a suffix and have their own file, unlike icon_mini_wifi, where the bare
  // name doubles as one of them. There is no plain icon_gwq48_add_guide, so a language must be
  // chosen before the lookup.
  get icon_gwq48_add_guide_cn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_gwq48_add_guide_cn.png'))
  },
  get icon_gwq48_add_guide_en(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_gwq48_add_guide_en.png'))
  },
  get icon_gwq48_reset(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_gwq48_reset.png'))
  },
  // Reset pictures exist for gwq48 and lmx but not for lmd, although all three have add guides. A
  // name composed as icon_lmd_reset would be undefined.
  get icon_lmx_reset(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lmx_reset.png'))
  },
  // Differs from the lmx guides by one letter, and each model has its own pair of files. With two
  // models and two languages, four images must be kept up to date.
  get icon_lmd_add_guide_cn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lmd_add_guide_cn.png'))
  },
  get icon_lmd_add_guide_en(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lmd_add_guide_en.png'))
  },
  get icon_lmx_add_guide_cn(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lmx_add_guide_cn.png'))
  },
  // To support another language for these guides, add a file and a getter for each model; a
  // composed name with an unlisted language code gives undefined and does not fall back to _en.
  get icon_lmx_add_guide_en(): Picture {
    return sharp(require('../../../assets/deviceIcon/icon_lmx_add_guide_en.png'))
  },
}
