import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

import { appActions } from '../actions/appActions'
import { HttpClient } from '../cloud/httpClient'
import { tryRequest, withErrorToast } from '../cloud/requestToasts'
import { NavigationService } from '../navigation/navigationService'
import { store, type HouseInvitation, type HouseProcess } from '../store'

import { awaitSleep } from '../utils/async'
import { truncateName } from '../utils/truncateName'

import { answerRequest, isAnswered, whenAnswered, type JoinRequest } from './joinRequests'

function openHouseList() {
  // Closes open sheets, as they would cover the page.
  UI.closeModals()
  NavigationService.navigate('Mine_HouseList')
}
const openHome = () => NavigationService.navigate('HomeView')

type TopDialog = InstanceType<typeof UI.TopDialog>

const PENDING = '/iot/v7/user/house/pending'
const ATTEMPTS = 5
const RETRY_DELAY = 5000

const applications = new Map<string, { dialog: TopDialog; houseName: string }>()
whenAnswered(() =>
  applications.forEach(({ dialog }, reqId) => {
    if (isAnswered(reqId) && applications.delete(reqId)) dialog.close()
  }),
)

/**
 * Asks an administrator whether somebody may join the house. Shows only one dialog per request, as
 * the event for a request may arrive twice.
 */
export function showHouseApplyDialog(
  reqId: JoinRequest['reqId'],
  houseName: string,
  applicant: string,
) {
  const key = String(reqId)
  if (isAnswered(reqId) || applications.get(key)?.dialog.isOpen()) return
  const dialog = new UI.TopDialog({
    title: lan_str('member_new_application'),
    bodyText: lan_str('home_join_house_someone_applied', { name1: applicant, name2: houseName }),
    cancelLabelText: lan_str('house_Refuse'),
    cancelCallback: () => void answerRequest({ reqId }, false),
    confirmLabelText: lan_str('house_agree'),
    confirmCallback: () => void answerRequest({ reqId }, true),
  })
  applications.set(key, { dialog, houseName })
  dialog.open()
}

/**
 * Closes the dialogs of requests that another administrator has answered: they are no longer
 * pending in the cloud.
 */
export const hideOtherApplications = (pending: JoinRequest[]) =>
  applications.forEach(({ dialog }, key) => {
    if (!pending.some(({ reqId }) => String(reqId) === key) && applications.delete(key))
      dialog.close()
  })

/** Closes the dialogs of requests to join this house. */
export const hideApplicationsTo = (house: string) =>
  applications.forEach(({ dialog, houseName }, key) => {
    if (houseName === house && applications.delete(key)) dialog.close()
  })

interface Application {
  reqId: string
  houseName: string
  nickname: string
}

/**
 * Asks an administrator about a request to join the house. Shows the applicant's account beside the
 * nickname, as a stranger could use the nickname of somebody who lives there.
 */
export async function announceApplication({ reqId, houseName, nickname }: Application) {
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const reply = await tryRequest(
      HttpClient.get<{ appliedHouses?: (JoinRequest & { grant_user: string })[] }>(PENDING, {
        status: 0,
      }),
    )
    const request =
      reply?.resultCode === 0
        ? reply.data?.appliedHouses?.find((one) => String(one.reqId) === reqId)
        : undefined
    if (request) {
      const { grant_user: account } = request
      // The account is shown before the nickname, so that a long nickname can't hide it.
      const hasName = !!nickname.trim() && nickname !== account
      const name = hasName ? truncateName(nickname) : ''
      const applicant = account && name ? `${account} (${name})` : account || name
      return showHouseApplyDialog(request.reqId, houseName, applicant)
    }
    // The cloud doesn't list the request yet, or no longer, as another administrator has answered.
    await awaitSleep(RETRY_DELAY)
  }
}

const notices = new Map<string, TopDialog>()

/** Opens a dialog unless the same one is open already, as an event may arrive twice. */
function openOnce(options: ConstructorParameters<typeof UI.TopDialog>[0]) {
  const key = JSON.stringify([options.title, options.bodyText])
  if (notices.get(key)?.isOpen()) return
  const dialog = new UI.TopDialog(options)
  notices.set(key, dialog)
  dialog.open()
}

export const showJoinHouseSuccessDialog = (_houseId: string, houseName: string) =>
  openOnce({
    title: lan_str('home_join_house'),
    bodyText: lan_str('home_join_house_hint', { name: houseName }),
    cancelLabelText: lan_str('house_ignore'),
    confirmLabelText: lan_str('home_go_look'),
    confirmCallback: openHouseList,
  })

let invitation: TopDialog | undefined
/**
 * Invitations that have arrived since the user last opened the list of invitations. Each is shown
 * only once, so that nobody can spam the user with dialogs. An event identifies an invitation by its
 * house, the cloud's list by the id of the request; so the text is stored too, to match them.
 */
const knownInvitations = new Set<string>()

function isNewInvitation(id: string, houseName: string, inviter: string) {
  const keys = [id, JSON.stringify([houseName, inviter])]
  const isNew = !keys.some((key) => knownInvitations.has(key))
  keys.forEach((key) => knownInvitations.add(key))
  return isNew
}

/** Shows an invitation that has just arrived. */
export function showNewInviteJoinHouseDialog(houseId: string, houseName: string, inviter: string) {
  if (isNewInvitation(houseId, houseName, inviter)) showInvitation(houseName, inviter)
}

/** Shows the first new one of the pending invitations. */
export function showPendingInvitation(invitations: (HouseInvitation & JoinRequest)[]) {
  const [first] = invitations.filter(({ reqId, houseName, grant_username }) =>
    isNewInvitation(String(reqId), houseName, grant_username),
  )
  if (first) showInvitation(first.houseName, first.grant_username)
}

/** Closes the dialog of the previous invitation first, as both open the same list. */
function showInvitation(houseName: string, inviter: string) {
  invitation?.close()
  const name = truncateName(houseName)
  invitation = new UI.TopDialog({
    title: lan_str('house_invite_join_2', { name }),
    bodyText: lan_str('house_invite_one_2', { name1: truncateName(inviter), name2: name }),
    cancelLabelText: lan_str('house_ignore'),
    confirmLabelText: lan_str('home_go_look'),
    confirmCallback: openHouseList,
  })
  invitation.open()
}

/**
 * Closes the invitation dialog. After that, each invitation can be shown once again.
 * Call this when the user has opened the list of invitations or answered an invitation.
 */
export function hideNewInviteDialog() {
  knownInvitations.clear()
  invitation?.close()
}

/** Dialog at the top of the screen with a single button, which only confirms. */
const notice = (title: string, bodyText: string, confirmCallback?: () => void) =>
  openOnce({
    title,
    bodyText,
    cancelLabelText: '',
    confirmLabelText: lan_str('house_i_konw'),
    confirmCallback,
  })

export const showJoinFirstHouseSuccessDialog = (
  _houseId: string,
  name: string,
  done?: () => void,
) => notice(lan_str('home_join_house'), lan_str('home_join_house_hint', { name }), done)

export const showNewUserJoinedDialog = (houseName: string, nickname: string) =>
  notice(
    lan_str('house_new_members_join'),
    lan_str('house_welcome_new_members', { name1: truncateName(nickname), name2: houseName }),
  )

export const showRemovedFromHouseDialog = (name: string, done?: () => void) =>
  notice(lan_str('house_remove', { name }), lan_str('house_administrator_remove', { name }), done)

export const showHouseDeletedDialog = (name: string, _nickname: string, done?: () => void) =>
  notice(lan_str('house_disband', { name }), lan_str('house_disband_out', { name }), done)

/** Shown when the account has been signed in on another phone. */
export const showOtherLoginDialog = () =>
  void UI.alert(lan_str('log_in_hint'), lan_str('safety_loggedin_other'), {
    confirmLabelText: lan_str('house_i_konw'),
  })

export const asyncHouseModelProcess = (process: HouseProcess) =>
  store.dispatch(appActions.update_use_houseMode(process))

type Steps = Pick<HouseProcess, 'roomProcess' | 'devProcess' | 'smartProcess'>

/**
 * Saves in the cloud how far the user has set up the house. Updates the store once the cloud has
 * accepted it, and shows a toast on failure.
 */
export async function recordProcess(
  { deviceId, houseId }: Pick<HouseProcess, 'deviceId' | 'houseId'>,
  steps: Partial<Steps>,
): Promise<boolean> {
  const request = HttpClient.post('/iot/v7/house/process', { deviceId, houseId, ...steps })
  const isAccepted = !!(await withErrorToast(request))
  const { appState, gwStore } = store.getState()
  // Doesn't update the store after a switch of houses: the store then holds the progress of the
  // other house.
  if (isAccepted && gwStore.houseInfo.mainGwId === deviceId)
    asyncHouseModelProcess({ ...appState.processStatus, deviceId, houseId, ...steps })
  return isAccepted
}

/** Offers to set up the house from the template that the cloud has for it. */
export function showUseMivoHouseDialog(process: HouseProcess, houseName: string) {
  const allDone = { roomProcess: '1', devProcess: '1', smartProcess: '1' }
  new UI.Dialog({
    title: lan_str('mivo_style'),
    bodyText: lan_str('mivo_style_detection', { name: houseName }),
    // With custom `operations`, the Escape key closes the dialog without pressing a button. Needed
    // here because declining is final.
    operations: [
      {
        type: 'cancel',
        labelText: lan_str('mivo_style_not_use'),
        onPress: () => void recordProcess(process, allDone),
      },
      {
        labelText: lan_str('mivo_style_to_use'),
        onPress: () => {
          openHome()
          asyncHouseModelProcess(process)
        },
      },
    ],
  }).open()
}

export function showSetDeviceDoneMivoHouseDialog() {
  const { processStatus } = store.getState().appState
  new UI.Dialog({
    title: lan_str('mivo_style'),
    bodyText: lan_str('mivo_style_device_ok'),
    cancelLabelText: '',
    confirmLabelText: lan_str('smart_next_step'),
    confirmCallback: () => {
      void recordProcess(processStatus, { roomProcess: '1', devProcess: '1', smartProcess: '0' })
      openHome()
    },
  }).open()
}

export function showSetDoneMivoHouseDialog() {
  new UI.Dialog({
    title: lan_str('mivo_style'),
    bodyText: lan_str('mivo_style_set_fulfil'),
    cancelLabelText: '',
    confirmLabelText: lan_str('mivo_style_set_fulfil_hint'),
    confirmCallback: openHome,
  }).open()
}
