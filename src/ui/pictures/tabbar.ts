// Made by tools/pictures.
export const tabbar = {}
