const Sequencer = require('@jest/test-sequencer').default

const isLong = ({ path }) => path.endsWith('otherForms.test.ts')

/** Begins with the file that goes through the journeys of others: it is the shortest, and takes longest. */
module.exports = class LongestFirst extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((a, b) => isLong(b) - isLong(a))
  }
}
