/** A phone has all code in one bundle. */
export const loadSharedCode = async () => {}
