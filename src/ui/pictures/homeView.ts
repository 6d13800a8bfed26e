// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Maps picture names to image sources for the home view group, one getter per name. Reading a
 * property runs its `require` and passes the result through `sharp`, so importing this object
 * loads no picture by itself, and a picture that is never read costs no lookup at run time.
 * `ImageRegistry` holds the object under the key `homeView`, and `findPicture` reaches the same
 * getters when a name is put together at run time. Nothing is stored between reads: `sharp` runs
 * again each time. Spreading the object or calling `Object.values` on it would run every getter at
 * once.
 */
export const homeView = {
  // The path stays a full string literal in each getter because Metro resolves `require` while
  // bundling; a path joined from a variable would not be bundled. A literal that points to a
  // missing file stops the build even if the getter is never read. The three `../` steps climb
  // from `src/ui/pictures` to the folder that holds both `src` and `assets`.
  get home_tile_edit(): Picture {
    return sharp(require('../../../assets/homeView/home_tile_edit.png'))
  },
  get home_tile_allright(): Picture {
    return sharp(require('../../../assets/homeView/home_tile_allright.png'))
  },
  get home_svc_sign(): Picture {
    return sharp(require('../../../assets/homeView/home_svc_sign.png'))
  },
  // Differs from `home_svc_sign` by its suffix alone, and the capital N counts:
  // `findPicture('homeView', 'home_svc_signnot')` returns `undefined`.
  get home_svc_signNot(): Picture {
    return sharp(require('../../../assets/homeView/home_svc_signNot.png'))
  },
  get home_svc_rightSlide(): Picture {
    return sharp(require('../../../assets/homeView/home_svc_rightSlide.png'))
  },
  get home_svc_light(): Picture {
    return sharp(require('../../../assets/homeView/home_svc_light.png'))
  },
  get home_room_area(): Picture {
    return sharp(require('../../../assets/homeView/home_room_area.png'))
  },
  get home_tile_editZone(): Picture {
    return sharp(require('../../../assets/homeView/home_tile_editZone.png'))
  },
  get home_tile_lockWarn(): Picture {
    return sharp(require('../../../assets/homeView/home_tile_lockWarn.png'))
  },
  // A GIF, unlike the PNG files around it. The key carries no extension, so callers can't tell
  // from the name. React Native on Android needs Fresco's GIF support in the native build to
  // animate it.
  get home_tile_curtainLoading(): Picture {
    return sharp(require('../../../assets/homeView/home_tile_curtainLoading.gif'))
  },
  get home_warnIcon(): Picture {
    return sharp(require('../../../assets/homeView/home_warnIcon.png'))
  },
  get home_warnRight(): Picture {
    return sharp(require('../../../assets/homeView/home_warnRight.png'))
  },
  get home_serviceOffline(): Picture {
    return sharp(require('../../../assets/homeView/home_serviceOffline.png'))
  },
  get home_dashedLine(): Picture {
    return sharp(require('../../../assets/homeView/home_dashedLine.png'))
  },
  get home_dashedBorder(): Picture {
    return sharp(require('../../../assets/homeView/home_dashedBorder.png'))
  },
  // From here some keys drop the `home_` prefix. A caller that builds names can't add that prefix
  // to all of them: `home_tile_light` is not a key, so `findPicture` would return `undefined` for
  // it.
  get tile_light(): Picture {
    return sharp(require('../../../assets/homeView/tile_light.png'))
  },
  get tile_aqi(): Picture {
    return sharp(require('../../../assets/homeView/tile_aqi.png'))
  },
  get tile_tdh(): Picture {
    return sharp(require('../../../assets/homeView/tile_tdh.png'))
  },
  get tile_humidity(): Picture {
    return sharp(require('../../../assets/homeView/tile_humidity.png'))
  },
  get home_title_icon(): Picture {
    return sharp(require('../../../assets/homeView/home_title_icon.png'))
  },
  get home_svclist_unsl(): Picture {
    return sharp(require('../../../assets/homeView/home_svclist_unsl.png'))
  },
  get home_svclist_sl(): Picture {
    return sharp(require('../../../assets/homeView/home_svclist_sl.png'))
  },
  // The second GIF of this group; its neighbours for the other list states are still PNG files, so
  // replacing one state by another can switch between a moving and a still picture.
  get home_svclist_loading(): Picture {
    return sharp(require('../../../assets/homeView/home_svclist_loading.gif'))
  },
  get home_svclist_offline(): Picture {
    return sharp(require('../../../assets/homeView/home_svclist_offline.png'))
  },
  get home_env_sl(): Picture {
    return sharp(require('../../../assets/homeView/home_env_sl.png'))
  },
  get tile_bg_big_circle(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_big_circle.png'))
  },
  // Shares `tile_bg_big_circle.png` with the getter above, so the key and the file name differ
  // here. Changing that file changes both pictures, and deleting it as a duplicate of either key
  // breaks the other.
  get home_tileCircle_01(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_big_circle.png'))
  },
  get tile_bg_small_circle(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_small_circle.png'))
  },
  get tile_bg_house(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_house.png'))
  },
  // The four star pictures are numbered 1 to 4 without a leading zero. A built name such as
  // `tile_bg_star_` plus 3 finds a picture, while 0 or 5 gives `undefined` from `findPicture`.
  get tile_bg_star_1(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_star_1.png'))
  },
  get tile_bg_star_2(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_star_2.png'))
  },
  get tile_bg_star_3(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_star_3.png'))
  },
  get tile_bg_star_4(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_star_4.png'))
  },
  get tile_bg_dirty(): Picture {
    return sharp(require('../../../assets/homeView/tile_bg_dirty.png'))
  },
  get tile_state_img_switch_open(): Picture {
    return sharp(require('../../../assets/homeView/tile_state_img_switch_open.png'))
  },
  get tile_state_img_aqi_dirty(): Picture {
    return sharp(require('../../../assets/homeView/tile_state_img_aqi_dirty.png'))
  },
  get tile_state_img_hot(): Picture {
    return sharp(require('../../../assets/homeView/tile_state_img_hot.png'))
  },
  get tile_state_img_cold(): Picture {
    return sharp(require('../../../assets/homeView/tile_state_img_cold.png'))
  },
  get tile_state_img_moon(): Picture {
    return sharp(require('../../../assets/homeView/tile_state_img_moon.png'))
  },
  // The key says `scvlist`, while the keys further up say `svclist`. Lookup is by exact text, so
  // `tile_svclist_safe_warning` finds nothing; key, file name and callers have to change together.
  get tile_scvlist_safe_warning(): Picture {
    return sharp(require('../../../assets/homeView/tile_scvlist_safe_warning.png'))
  },
  get tile_scvlist_safe_right(): Picture {
    return sharp(require('../../../assets/homeView/tile_scvlist_safe_right.png'))
  },
  get tile_scvlist_safe_unsafe(): Picture {
    return sharp(require('../../../assets/homeView/tile_scvlist_safe_unsafe.png'))
  },
  get room_sort_icon(): Picture {
    return sharp(require('../../../assets/homeView/room_sort_icon.png'))
  },
  get svc_icon_down(): Picture {
    return sharp(require('../../../assets/homeView/svc_icon_down.png'))
  },
  get svc_icon_close(): Picture {
    return sharp(require('../../../assets/homeView/svc_icon_close.png'))
  },
  get svc_fullscreen(): Picture {
    return sharp(require('../../../assets/homeView/svc_fullscreen.png'))
  },
  get subroom_unsl(): Picture {
    return sharp(require('../../../assets/homeView/subroom_unsl.png'))
  },
  get room_sub_show(): Picture {
    return sharp(require('../../../assets/homeView/room_sub_show.png'))
  },
  get tile_sort_hide(): Picture {
    return sharp(require('../../../assets/homeView/tile_sort_hide.png'))
  },
  get tile_sort_unhide(): Picture {
    return sharp(require('../../../assets/homeView/tile_sort_unhide.png'))
  },
  get icon_home_vudavo(): Picture {
    return sharp(require('../../../assets/homeView/icon_home_vudavo.png'))
  },
  get tile_voc(): Picture {
    return sharp(require('../../../assets/homeView/tile_voc.png'))
  },
  get tile_co2(): Picture {
    return sharp(require('../../../assets/homeView/tile_co2.png'))
  },
  get tile_formald(): Picture {
    return sharp(require('../../../assets/homeView/tile_formald.png'))
  },
  get tile_icon_delete(): Picture {
    return sharp(require('../../../assets/homeView/tile_icon_delete.png'))
  },
  // Easy to confuse with `tile_icon_add` below, which has the same words in another order but
  // loads a different file.
  get icon_tile_add(): Picture {
    return sharp(require('../../../assets/homeView/icon_tile_add.png'))
  },
  get icon_cbTile_add(): Picture {
    return sharp(require('../../../assets/homeView/icon_cbTile_add.png'))
  },
  get tile_icon_add(): Picture {
    return sharp(require('../../../assets/homeView/tile_icon_add.png'))
  },
  get icon_home_zuzezi(): Picture {
    return sharp(require('../../../assets/homeView/icon_home_zuzezi.png'))
  },
  get home_lan_tip(): Picture {
    return sharp(require('../../../assets/homeView/home_lan_tip.png'))
  },
  get lan_tip_view(): Picture {
    return sharp(require('../../../assets/homeView/lan_tip_view.png'))
  },
}
