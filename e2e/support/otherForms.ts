/*
 * A cloud and a gateway that say the same in other forms, and phones where pages slide in and sheets come up:
 * nobody may notice.
 */
process.env.TERSE = '1'
process.env.MOVES = '1'
