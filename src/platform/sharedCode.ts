/** Only needed in browsers: phones have all code in one bundle. */
export const loadSharedCode = async () => {}
