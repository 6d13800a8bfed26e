/*
 * Runs the main journeys again with the alternative wire format and reduced motion; they have to
 * pass unchanged.
 */
process.env.TERSE = '1'
process.env.REDUCED_MOTION = '1'
