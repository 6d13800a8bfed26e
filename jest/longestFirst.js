const Sequencer = require('@jest/test-sequencer').default

const isLong = ({ path }) => /(otherForms|wholeApp)\.test\.ts$/.test(path)

/** Begins with the files that go through the journeys of others or the whole app: short, and slowest. */
module.exports = class LongestFirst extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((a, b) => isLong(b) - isLong(a))
  }
}
