/*
 * Setup for the second run of the main journeys, with other wire formats and reduced motion. The
 * journeys have to pass unchanged.
 */
process.env.TERSE ??= '7'
process.env.REDUCED_MOTION = '1'
