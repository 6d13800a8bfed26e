/*
 * A cloud and a gateway that say the same in other forms, and phones with reduced motion: nobody may notice.
 */
process.env.TERSE = '1'
process.env.REDUCED_MOTION = '1'
