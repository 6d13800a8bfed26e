/*
 * Setup for the second run of the main journeys, with the alternative wire format and reduced
 * motion. The journeys have to pass unchanged.
 */
process.env.TERSE = '1'
process.env.REDUCED_MOTION = '1'
