import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { parseList } from '@/app/store/values'

/**
 * Opens the page editor of a small wall panel; if the panel has no pages yet, its welcome page
 * opens on top.
 */
export function openPanelPages({ devId, ep: epNum, attrId1 }: SvcRecord) {
  NavigationService.navigate('VudavO_Setting', { viewType: 'homeSetting', devId, epNum })
  if (!parseList(attrId1).length) {
    NavigationService.navigate('VudavO_Detail', { devId, epNum, curPage: 1 })
  }
}
