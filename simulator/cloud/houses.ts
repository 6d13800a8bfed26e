/*
 * Keeps the houses, their members and the open requests to join them, all in memory. Route
 * handlers fetch a house through `forMember` or `forAdministrator`, which double as permission
 * checks, and then change the returned object directly, so there is no separate step for saving.
 * Requests live in their own map, tied to houses by id.
 */
import { randomInt } from 'node:crypto'
import { Refusal } from '../refusal'
import { code } from './codes'

export const administrator = 0
export const ordinary = 1

export interface Member {
  uid: string
  /**
   * Either `administrator` (0) or `ordinary` (1). As 0 is falsy, compare it explicitly instead of
   * testing for truth.
   */
  role: number
  /** Role or nickname in this house, such as "Dad". */
  houseNickname: string
}

export interface House {
  houseId: string
  name: string
  /** The main gateway. */
  gwId: string
  /**
   * In seconds, whereas the `time` of a backup is in milliseconds.
   */
  createTime: number
  members: Member[]
  /** House template as phones load it: rooms, scenes, timers, routines. */
  design: Partial<Record<'room' | 'scene' | 'timing' | 'linkage', unknown>>
  backups: { bid: string; name: string; time: number; data: string }[]
  process: { roomProcess: string; devProcess: string; smartProcess: string }
}

/** An invitation to a house, or an application to join it. */
export interface JoinRequest {
  reqId: string
  kind: 'invited' | 'applied'
  houseId: string
  /**
   * The user who would become a member, for both kinds of request.
   */
  uid: string
  byUid: string
  houseNickname: string
  time: number
}

export class Houses {
  private readonly all = new Map<string, House>()
  readonly requests = new Map<string, JoinRequest>()

  /**
   * An id that isn't given is drawn from 100000000 to 999999999, so it has nine digits.
   */
  add(name: string, gwId: string, owner: Member, houseId = String(randomInt(1e8, 1e9))): House {
    const house: House = {
      houseId,
      name,
      gwId,
      createTime: Math.floor(Date.now() / 1000),
      members: [owner],
      design: {},
      backups: [],
      process: { roomProcess: '1', devProcess: '1', smartProcess: '1' },
    }
    this.all.set(houseId, house)
    return house
  }

  get(houseId: string): House | undefined {
    return this.all.get(houseId)
  }

  remove(house: House) {
    this.all.delete(house.houseId)
    // Requests must go with the house, or they would point to an id that no longer exists. A Map
    // allows deleting entries while it is iterated.
    for (const request of this.requests.values())
      if (request.houseId === house.houseId) this.requests.delete(request.reqId)
  }

  of(uid: string): House[] {
    return [...this.all.values()].filter((house) => memberOf(house, uid))
  }

  /**
   * Finds a house by its main gateway only; the id of a child gateway gives undefined.
   */
  byGateway(gwId: string): House | undefined {
    return [...this.all.values()].find((house) => house.gwId === gwId)
  }

  /**
   * Returns the house if the user is a member. Otherwise throws the same error as for a house that
   * doesn't exist.
   */
  forMember(houseId: string, uid: string): House {
    const house = this.all.get(houseId)
    if (!house || !memberOf(house, uid)) throw new Refusal(code.notAllowed)
    return house
  }

  forAdministrator(houseId: string, uid: string): House {
    const house = this.forMember(houseId, uid)
    if (memberOf(house, uid)?.role !== administrator) throw new Refusal(code.notAllowed)
    return house
  }

  /** Throws if the house would lose its last administrator. */
  keepAdministrator(house: House, member: Member) {
    const others = house.members.filter((other) => other !== member)
    if (!others.some((other) => other.role === administrator))
      throw new Refusal(code.lastAdministrator)
  }

  request(kind: JoinRequest['kind'], house: House, uid: string, byUid: string, nickname = '') {
    if (memberOf(house, uid)) throw new Refusal(code.alreadyMember)
    // Asking again returns the open request unchanged, with its first id, nickname and time. The
    // kind is part of the match, so a user can have an invitation and an application for one house
    // at once.
    const open = [...this.requests.values()].find(
      (request) =>
        request.houseId === house.houseId && request.uid === uid && request.kind === kind,
    )
    const request: JoinRequest = open ?? {
      reqId: String(randomInt(1e8, 1e9)),
      kind,
      houseId: house.houseId,
      uid,
      byUid,
      houseNickname: nickname,
      time: Math.floor(Date.now() / 1000),
    }
    this.requests.set(request.reqId, request)
    return request
  }
}

export function memberOf(house: House, uid: string): Member | undefined {
  return house.members.find((member) => member.uid === uid)
}
