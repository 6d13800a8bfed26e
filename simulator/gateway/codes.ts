/** Error codes of a gateway. */
export const refused = {
  unknownCommand: -10001,
  badValue: -10002,
  unknownDevice: -10003,
  deviceOffline: -10004,
  timerNameTaken: -10033,
  deviceNameTaken: -10044,
  notAllowed: -10005,
  taskLoop: -10045,
  keyOfTheLock: -10047,
  tooManyFloors: -10048,
  roomNameTaken: -10049,
  routineNameTaken: -10053,
  noSecurityTask: -10055,
  listFull: -10056,
  tooManySubRooms: -10104,
  tooManyDevices: -10105,
  tooManyFavourites: -10200,
} as const

/** Sent in a reply in place of the device id, if the gateway is unreachable. */
export const gatewayUnreachable = '-20003'
