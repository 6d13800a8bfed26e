/*
 * Handles who belongs to a house: listing members, inviting, applying, answering requests,
 * changing roles and leaving. An invitation or application is stored in `world.houses.requests`
 * and stays open until someone who may answer it agrees or refuses; only agreement adds the
 * member. Routes check the caller's membership or role before they change a house, and tell the
 * other users concerned through `world.tellUser`.
 */
import { Refusal } from '../refusal'
import { type World } from '../world'
import { type Call, type Routes } from './call'
import { code } from './codes'
import { page } from './house'
import { administrator, memberOf, ordinary, type House, type JoinRequest } from './houses'

const accountName = (world: World, uid: string) => {
  const account = world.accounts.byUid(uid)
  // `||` rather than `??`, so that an empty phone number also falls through to the email address.
  return account?.phone || account?.email || ''
}
const nickOf = (world: World, uid: string) => world.accounts.byUid(uid)?.nick ?? ''

function members({ world }: Call, house: House) {
  return house.members.map(({ uid, role, houseNickname }) => {
    // If the account isn't found, the member is still listed, with an empty username and no
    // nickname or avatar.
    const account = world.accounts.byUid(uid)
    return {
      uid,
      username: accountName(world, uid),
      nickname: account?.nick,
      avatar: account?.avatar,
      role,
      houseNickname,
    }
  })
}

function pending({ world, account }: Call) {
  // Applications are shown only for houses in which this user is an administrator, not for those
  // where the user is an ordinary member.
  const administered = world.houses
    .of(account.uid)
    .filter((house) => memberOf(house, account.uid)?.role === administrator)
  // Copied into an array because both lists below go through it, and an iterator can be consumed
  // only once.
  const open = [...world.houses.requests.values()]
  const houseName = (houseId: string) => world.houses.get(houseId)?.name
  return {
    invitedHouses: open
      .filter(({ kind, uid }) => kind === 'invited' && uid === account.uid)
      .map(({ reqId, houseId, byUid, time }) => ({
        reqId,
        houseName: houseName(houseId),
        grant_username: nickOf(world, byUid),
        time,
      })),
    appliedHouses: open
      .filter(
        ({ kind, houseId }) =>
          kind === 'applied' && administered.some((house) => house.houseId === houseId),
      )
      .map(({ reqId, houseId, uid, time }) => ({
        reqId,
        houseId,
        houseName: houseName(houseId),
        grant_user: accountName(world, uid),
        time,
      })),
  }
}

/**
 * Returns an open request. Throws if this user may not answer it: the invited user answers an
 * invitation, an administrator of the house answers an application.
 */
function openRequest(call: Call, reqId: string): JoinRequest {
  const request = call.world.houses.requests.get(reqId)
  if (!request) throw new Refusal(code.badRequest)
  if (request.kind === 'applied')
    call.world.houses.forAdministrator(request.houseId, call.account.uid)
  else if (request.uid !== call.account.uid) throw new Refusal(code.notAllowed)
  return request
}

export const memberRoutes: Routes = {
  'GET /iot/v7/user/house/member': (call) => {
    const house = call.world.houses.forMember(call.text('houseId'), call.account.uid)
    return { members: page(call, members(call, house)) }
  },
  'GET /iot/v7/user/house/pending': pending,
  'POST /iot/v7/user/house/pending': (call) => {
    const agreed = call.text('agreeReqIds')
    // If both fields are filled, agreeing wins. The whole text is looked up as a single request
    // id.
    const request = openRequest(call, agreed || call.text('refuseReqIds'))
    // The request is used up by any permitted answer, even a refusal or one for a house that is
    // gone. Answering it a second time therefore fails in `openRequest`.
    call.world.houses.requests.delete(request.reqId)
    const house = call.world.houses.get(request.houseId)
    if (!agreed || !house) return
    const { houseId, name: houseName } = house
    call.world.joinHouse(house, request.uid, request.houseNickname)
    // Only an applicant needs this news: an invited user has just given the answer and knows the
    // result.
    if (request.kind === 'applied')
      call.world.tellUser(request.uid, 'user_joinHouseSuccess', { houseId, houseName })
  },

  'POST /iot/v7/user/house/invite': (call) => {
    const { world, account } = call
    const house = world.houses.forMember(call.text('houseId'), account.uid)
    // `forMember` proves membership only. The role is compared here so that an ordinary member
    // gets the refusal code specific to invitations.
    if (memberOf(house, account.uid)?.role !== administrator)
      throw new Refusal(code.onlyAdministratorsInvite)
    const invited = world.accounts.find(call.text('phone') || call.text('email'))
    if (!invited) throw new Refusal(code.accountUnknown)
    world.houses.request('invited', house, invited.uid, account.uid, call.text('nickname'))
    world.tellUser(invited.uid, 'user_newInviteJoinHouse', {
      houseId: house.houseId,
      houseName: house.name,
      inviter: account.nick,
    })
  },
  'POST /iot/v7/user/house/apply': (call) => {
    const { world, account } = call
    const house = world.houses.get(call.text('houseId'))
    if (!house) throw new Refusal(code.badRequest)
    // The applicant is passed twice, as the user who would join and as the one who made the
    // request. In an invitation these are two different users.
    const { reqId } = world.houses.request('applied', house, account.uid, account.uid)
    const news = { reqId, houseName: house.name, nickname: account.nick }
    // A house can have several administrators; each is told, and whichever answers first settles
    // the request.
    for (const { uid, role } of house.members)
      if (role === administrator) world.tellUser(uid, 'user_newJoinReqToAdmin', news)
  },

  'POST /iot/v7/user/house/role/update': (call) => {
    const { world, account } = call
    const house = world.houses.forMember(call.text('houseId'), account.uid)
    const member = memberOf(house, call.text('uid'))
    if (!member) throw new Refusal(code.badRequest)
    const wanted = call.text('houseRole')
    // An empty `houseRole` keeps the present role, so a request can change the nickname alone.
    // Text that isn't a number becomes NaN, which equals neither role and is refused below.
    const role = wanted ? Number(wanted) : member.role
    if (role !== administrator && role !== ordinary) throw new Refusal(code.badRequest)
    // Members may edit their own entry as long as the role stays the same. Changing a role, or
    // anything about another member, takes an administrator.
    if (role !== member.role || member.uid !== account.uid)
      world.houses.forAdministrator(house.houseId, account.uid)
    if (role !== member.role) {
      // Runs while the member still has the old role: if it throws, neither role nor nickname has
      // been changed.
      world.houses.keepAdministrator(house, member)
      member.role = role
    }
    // Tests for the presence of the field, not its content: an empty nickname clears the old one,
    // a missing field leaves it alone.
    if ('houseNickname' in call.fields) member.houseNickname = call.text('houseNickname')
  },
  'POST /iot/v7/user/house/member/remove': (call) => {
    const { world, account } = call
    const house = world.houses.forAdministrator(call.text('houseId'), account.uid)
    const uid = call.text('uid')
    if (!memberOf(house, uid)) throw new Refusal(code.badRequest)
    world.leaveHouse(house, uid)
    world.tellUser(uid, 'user_removedFromHouse', { houseId: house.houseId, houseName: house.name })
  },
  'POST /iot/v7/user/house/member/exit': ({ world, account, text }) => {
    const house = world.houses.forMember(text('houseId'), account.uid)
    const member = memberOf(house, account.uid)
    // The last person in a house has nobody to hand the administrator role to, so the check is
    // skipped for them. Counted before `leaveHouse`, which changes the membership.
    const isAlone = house.members.length === 1
    if (member && !isAlone) world.houses.keepAdministrator(house, member)
    world.leaveHouse(house, account.uid)
  },
}
