const Sequencer = require('@jest/test-sequencer').default

const isLong = ({ path }) => /(smart.tasks|stateSync|dial|slowLine|wholeApp)\.test\.ts$/.test(path)

/**
 * Jest starts with the largest test files. The files that match `isLong` are small but slow: if
 * they started last, they would prolong the run.
 */
module.exports = class LongestFirst extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((a, b) => isLong(b) - isLong(a))
  }
}
