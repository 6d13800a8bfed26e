// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Maps picture names to image sources for the app's general screens. Each property is a getter, so
 * an asset's require runs when its name is read, not when this module is imported. The value
 * passes through sharp on every read and nothing here keeps the result, so code that needs a
 * stable reference should hold on to what it read. There are no setters, so assigning to a name
 * throws in module code. Object.keys leaves the getters alone, while Object.values, Object.entries
 * or a spread runs the whole set.
 */
export const customize = {
  // Numeric names must be quoted or bracketed: customize[1] and customize['1'] reach this same
  // getter, while dot access is a syntax error. The run starts at 1 and ends at 29, so a
  // zero-based index needs one added: index 0 reads '1' and index 28 reads '29'.
  get '1'(): Picture {
    // The path is relative to this folder: three steps up from src/ui/pictures lead to the project
    // root, then down into assets/customize. It must stay a plain string literal because Metro
    // resolves it while bundling; a path built from a variable would not be found.
    return sharp(require('../../../assets/customize/1.png'))
  },
  get '2'(): Picture {
    return sharp(require('../../../assets/customize/2.png'))
  },
  get '3'(): Picture {
    return sharp(require('../../../assets/customize/3.png'))
  },
  get '4'(): Picture {
    return sharp(require('../../../assets/customize/4.png'))
  },
  get '5'(): Picture {
    return sharp(require('../../../assets/customize/5.png'))
  },
  get '6'(): Picture {
    return sharp(require('../../../assets/customize/6.png'))
  },
  get '7'(): Picture {
    return sharp(require('../../../assets/customize/7.png'))
  },
  get '8'(): Picture {
    return sharp(require('../../../assets/customize/8.png'))
  },
  get '9'(): Picture {
    return sharp(require('../../../assets/customize/9.png'))
  },
  // JavaScript enumerates integer-like names in numeric order ahead of the other names, so
  // Object.keys gives '9' before '10'. Sorting those strings with a plain sort() would put '10'
  // before '2'.
  get '10'(): Picture {
    return sharp(require('../../../assets/customize/10.png'))
  },
  get '11'(): Picture {
    return sharp(require('../../../assets/customize/11.png'))
  },
  get '12'(): Picture {
    return sharp(require('../../../assets/customize/12.png'))
  },
  get '13'(): Picture {
    return sharp(require('../../../assets/customize/13.png'))
  },
  get '14'(): Picture {
    return sharp(require('../../../assets/customize/14.png'))
  },
  get '15'(): Picture {
    return sharp(require('../../../assets/customize/15.png'))
  },
  get '16'(): Picture {
    return sharp(require('../../../assets/customize/16.png'))
  },
  get '17'(): Picture {
    return sharp(require('../../../assets/customize/17.png'))
  },
  get '18'(): Picture {
    return sharp(require('../../../assets/customize/18.png'))
  },
  get '19'(): Picture {
    return sharp(require('../../../assets/customize/19.png'))
  },
  get '20'(): Picture {
    return sharp(require('../../../assets/customize/20.png'))
  },
  get '21'(): Picture {
    return sharp(require('../../../assets/customize/21.png'))
  },
  get '22'(): Picture {
    return sharp(require('../../../assets/customize/22.png'))
  },
  get '23'(): Picture {
    return sharp(require('../../../assets/customize/23.png'))
  },
  // Loads the same file as '23', so replacing 23.png changes both entries.
  get '24'(): Picture {
    return sharp(require('../../../assets/customize/23.png'))
  },
  get '25'(): Picture {
    return sharp(require('../../../assets/customize/25.png'))
  },
  get '26'(): Picture {
    return sharp(require('../../../assets/customize/26.png'))
  },
  get '27'(): Picture {
    return sharp(require('../../../assets/customize/27.png'))
  },
  get '28'(): Picture {
    return sharp(require('../../../assets/customize/28.png'))
  },
  // Loads the same file as '4'; an edit to 4.png therefore shows up under two numbers.
  get '29'(): Picture {
    return sharp(require('../../../assets/customize/4.png'))
  },
  // Five backgrounds share the weather_bg_ prefix: fine, night, rain, snow and mist. There is no
  // default among them, so a name composed from another condition yields undefined and the caller
  // has to choose a fallback.
  get weather_bg_fine(): Picture {
    return sharp(require('../../../assets/customize/weather_bg_fine.png'))
  },
  get weather_bg_night(): Picture {
    return sharp(require('../../../assets/customize/weather_bg_night.png'))
  },
  get weather_bg_rain(): Picture {
    return sharp(require('../../../assets/customize/weather_bg_rain.png'))
  },
  get weather_bg_snow(): Picture {
    return sharp(require('../../../assets/customize/weather_bg_snow.png'))
  },
  get weather_bg_mist(): Picture {
    return sharp(require('../../../assets/customize/weather_bg_mist.png'))
  },
  get icon_smart_open(): Picture {
    return sharp(require('../../../assets/customize/icon_smart_open.png'))
  },
  get icon_smart_close(): Picture {
    return sharp(require('../../../assets/customize/icon_smart_close.png'))
  },
  get home_tile_offline(): Picture {
    return sharp(require('../../../assets/customize/home_tile_offline.png'))
  },
  // The state names mix underscores with camel case, and lookups are case-sensitive:
  // home_tile_openState exists, home_tile_openstate gives undefined.
  get home_tile_openState(): Picture {
    return sharp(require('../../../assets/customize/home_tile_openState.png'))
  },
  get home_tile_deleteState(): Picture {
    return sharp(require('../../../assets/customize/home_tile_deleteState.png'))
  },
  get home_tile_addState(): Picture {
    return sharp(require('../../../assets/customize/home_tile_addState.png'))
  },
  get home_tile_warning(): Picture {
    return sharp(require('../../../assets/customize/home_tile_warning.png'))
  },
  // The names home, device, smart and mine each have a partner ending in _sl. Code can switch
  // pictures by adding the suffix, as in 'mine' to 'mine_sl', as long as both halves of a pair are
  // kept.
  get home(): Picture {
    return sharp(require('../../../assets/customize/home.png'))
  },
  get home_sl(): Picture {
    return sharp(require('../../../assets/customize/home_sl.png'))
  },
  get device(): Picture {
    return sharp(require('../../../assets/customize/device.png'))
  },
  get device_sl(): Picture {
    return sharp(require('../../../assets/customize/device_sl.png'))
  },
  get smart(): Picture {
    return sharp(require('../../../assets/customize/smart.png'))
  },
  get smart_sl(): Picture {
    return sharp(require('../../../assets/customize/smart_sl.png'))
  },
  get mine(): Picture {
    return sharp(require('../../../assets/customize/mine.png'))
  },
  get mine_sl(): Picture {
    return sharp(require('../../../assets/customize/mine_sl.png'))
  },
  get icon_gw_disarm(): Picture {
    return sharp(require('../../../assets/customize/icon_gw_disarm.png'))
  },
  get icon_gw_home_armed(): Picture {
    return sharp(require('../../../assets/customize/icon_gw_home_armed.png'))
  },
  get icon_gw_leave_armed(): Picture {
    return sharp(require('../../../assets/customize/icon_gw_leave_armed.png'))
  },
  get icon_listen(): Picture {
    return sharp(require('../../../assets/customize/icon_listen.png'))
  },
  get icon_search(): Picture {
    return sharp(require('../../../assets/customize/icon_search.png'))
  },
  get icon_screen(): Picture {
    return sharp(require('../../../assets/customize/icon_screen.png'))
  },
  get icon_clear(): Picture {
    return sharp(require('../../../assets/customize/icon_clear.png'))
  },
  get mine_icon_house(): Picture {
    return sharp(require('../../../assets/customize/mine_icon_house.png'))
  },
  get mine_icon_member(): Picture {
    return sharp(require('../../../assets/customize/mine_icon_member.png'))
  },
  get mine_icon_feed(): Picture {
    return sharp(require('../../../assets/customize/mine_icon_feed.png'))
  },
  get mine_icon_setting(): Picture {
    return sharp(require('../../../assets/customize/mine_icon_setting.png'))
  },
  get mine_icon_siri(): Picture {
    return sharp(require('../../../assets/customize/mine_icon_siri.png'))
  },
  get mine_ic_launcher(): Picture {
    return sharp(require('../../../assets/customize/mine_ic_launcher.png'))
  },
  // This asset is a JPEG, which carries no transparency. The extension is part of the required
  // path, so swapping in a PNG means editing the path as well as the file.
  get svc_detail_header_bg(): Picture {
    return sharp(require('../../../assets/customize/svc_detail_header_bg.jpg'))
  },
  get splash(): Picture {
    return sharp(require('../../../assets/customize/splash.jpg'))
  },
  // Reads the same splash.jpg as the plain splash entry, so the two names give one picture, while
  // splash_cn has a file of its own.
  get splash_en(): Picture {
    return sharp(require('../../../assets/customize/splash.jpg'))
  },
  get splash_cn(): Picture {
    return sharp(require('../../../assets/customize/splash_cn.jpg'))
  },
  get welcome_register_login(): Picture {
    return sharp(require('../../../assets/customize/welcome_register_login.png'))
  },
  // The page number sits in the middle of the name and the language at the end, so page 2 is
  // introduce_2_cn. Pages run from 1 to 3 for both languages.
  get introduce_1_cn(): Picture {
    return sharp(require('../../../assets/customize/introduce_1_cn.png'))
  },
  get introduce_2_cn(): Picture {
    return sharp(require('../../../assets/customize/introduce_2_cn.png'))
  },
  get introduce_3_cn(): Picture {
    return sharp(require('../../../assets/customize/introduce_3_cn.png'))
  },
  // The three _en pages load the _cn files: introduce_2_en and introduce_2_cn both resolve to
  // introduce_2_cn.png. Changing one of those images alters the page for both languages.
  get introduce_1_en(): Picture {
    return sharp(require('../../../assets/customize/introduce_1_cn.png'))
  },
  get introduce_2_en(): Picture {
    return sharp(require('../../../assets/customize/introduce_2_cn.png'))
  },
  get introduce_3_en(): Picture {
    return sharp(require('../../../assets/customize/introduce_3_cn.png'))
  },
  get message_icon_filter(): Picture {
    return sharp(require('../../../assets/customize/message_icon_filter.png'))
  },
  get icon_mess_calendar(): Picture {
    return sharp(require('../../../assets/customize/icon_mess_calendar.png'))
  },
  // Names starting with common_no_ differ in their last part, which is scene, timeTask, linkage or
  // room_tip. The capital T in timeTask matters when the name is composed.
  get common_no_scene(): Picture {
    return sharp(require('../../../assets/customize/common_no_scene.png'))
  },
  get common_no_timeTask(): Picture {
    return sharp(require('../../../assets/customize/common_no_timeTask.png'))
  },
  get common_no_linkage(): Picture {
    return sharp(require('../../../assets/customize/common_no_linkage.png'))
  },
  get common_no_room_tip(): Picture {
    return sharp(require('../../../assets/customize/common_no_room_tip.png'))
  },
  get no_house_illustration(): Picture {
    return sharp(require('../../../assets/customize/no_house_illustration.png'))
  },
  get mine_empty_house_bg(): Picture {
    return sharp(require('../../../assets/customize/mine_empty_house_bg.png'))
  },
}
