/*
 * Draws the pictures for the user's own pages: menu icons, results of requests, and larger
 * illustrations for backup, migration, sharing and empty states. Simple entries take a symbol from
 * a shared look, while the illustrations stack layers on a backdrop of the same size as their
 * scene. Layers are painted in the order given, so marks such as warning signs come after the
 * things they lie on. Success and failure share one helper and differ in colours and mark.
 */
import * as c from '../palette'
import { shareCard } from '../parts/shareCard'
import { plain, thing } from '../looks'
import { blur, down, slant } from '../paint'
import { icon, scene, type PictureTable } from '../picture'
import { at, circle, faded, line, path, rect } from '../shapes'
import { centred } from '../symbols'
import { gatewayPuck, gatewayTower } from '../parts/device'
import { brandMark, familyHouse } from '../parts/house'
import { clouds } from '../parts/room'
import { backdrop, paper } from '../parts/spot'

/** Result of a request, success or failure: a big mark with a soft halo. */
const result = (from: string, to: string, mark: string) =>
  scene(
    110,
    110,
    circle(55, 55, 54, to, 'opacity="0.1"'),
    circle(55, 55, 44, to, 'opacity="0.14"'),
    circle(55, 60, 32, to, `opacity="0.3" ${blur(5)}`),
    circle(55, 55, 33, down(from, to)),
    line(mark, c.white, 6.5),
  )

/**
 * Small document on its way between two gateways. The coordinates are its upper left corner, and
 * the two text lines are offset from there: at 80, 56 they start at x 87, on the heights 64 and
 * 70.
 */
const travelling = (x: number, y: number) =>
  paper(x, y, 30, 22, 6) +
  line(`M${x + 7} ${y + 8}H${x + 23}M${x + 7} ${y + 14}H${x + 17}`, '#8FDDB9', 2.6)

/**
 * The marks passed to `result` are path data in its square of 110, so they have to be centred near
 * 55, 55. The avatar's shoulders reach down to 56, beyond the icon's 54, and the round clip path
 * cuts them off; its id must match the reference in the group that follows. An entry with `sameAs`
 * reuses the drawing under the key it names, so both must be renamed together.
 */
export const mine: PictureTable = {
  mine_member_add_icon: plain('user-plus', c.ink, 24),
  mine_member_add_icon2: thing('user-plus', 36),
  mine_gateway_add_icon: thing('own:gateway', 36),
  mine_apply_result_icon: result('#4FE0A4', '#1FB273', 'M40 56L51 67L71 45'),
  mine_icon_avatar: icon(
    54,
    54,
    '<clipPath id="face"><circle cx="27" cy="27" r="27"/></clipPath>',
    `<g clip-path="url(#face)">${rect(0, 0, 54, 54, down('#CDF3E2', '#93DDB9')) + circle(27, 22, 10, c.white) + path('M6 56Q6 36 27 36T48 56Z', c.white)}</g>`,
  ),
  mine_icon_device_list: thing('list-bullets', 28),
  icon_mine_store: thing('storefront', 28),
  mine_icon_no_zone: scene(
    180,
    140,
    backdrop(180, 140),
    circle(90, 68, 38, c.white),
    centred('globe-simple', 90, 68, 84, { line: '#7FD6AF' }),
    circle(124, 96, 16, c.white),
    centred('question', 124, 96, 32, { line: c.orange, weight: 'fill' }),
  ),
  mine_icon_apply_fail: result('#FF8A80', '#F0473F', 'M43 43L67 67M67 43L43 67'),
  mine_icon_apply_success: { sameAs: 'mine_apply_result_icon' },
  mine_bg_no_exist_house: scene(
    220,
    165,
    backdrop(220, 165),
    faded(0.45, at(110, 126, 0.6, familyHouse('day'))),
    at(110, 148, 0.78, gatewayPuck('#C3CFCB')),
    circle(160, 116, 14, c.orange),
    line('M160 109V118', c.white, 3.4),
    circle(160, 123, 2, c.white),
  ),
  mine_v6_app_icon: icon(
    60,
    60,
    rect(0, 0, 60, 60, slant('#6DB4F7', '#3B6FE0'), 15),
    at(30, 31, 0.52, brandMark(c.white, '#FFE08A')),
  ),
  mine_house_invite_tel: plain('phone', c.green, 20),
  mine_house_invite_role: plain('identification-card', c.green, 20),
  mine_icon_experience: thing('compass', 28),
  icon_mine_oauth: thing('plugs-connected', 28),
  icon_mine_mivo_pocket: thing('wallet', 28),
  backup_bg_illustration: scene(
    220,
    165,
    backdrop(220, 165),
    clouds(110, 66, 2.5, c.white),
    line('M110 84V50M97 62L110 49L123 62', c.green, 6.5),
    at(110, 146, 0.74, gatewayPuck()),
    line('M110 104V116', '#8FDDB9', 4, 'stroke-dasharray="0.5 7"'),
  ),
  migrate_tip_bg_illustration: scene(
    220,
    165,
    backdrop(220, 165),
    faded(0.6, at(56, 132, 0.84, gatewayTower('#C3CFCB'))),
    at(166, 132, 0.84, gatewayTower()),
    line('M86 96H134M124 86L135 96L124 106', c.green, 5),
    travelling(80, 56),
    travelling(114, 46),
  ),
  app_share_cn: shareCard({
    title: '全屋智能，尽在掌握',
    hint: '灯光 · 安防 · 舒适，一个应用就够',
    wayThere: '在应用商店搜索“ZEMORA”',
  }),
  app_share_other: shareCard(),
  app_share_download: icon(
    40,
    40,
    circle(20, 20, 19.5, c.mint),
    centred('download-simple', 20, 20, 22, { line: c.green, weight: 'bold' }),
  ),
}
