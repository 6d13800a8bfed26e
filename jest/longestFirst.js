const Sequencer = require('@jest/test-sequencer').default

const isLong = ({ path }) => /(smart.tasks|stateSync|dial|slowLine|wholeApp)\.test\.ts$/.test(path)

/** Jest begins with the largest files. These are small and take long: begun late, they would end the run alone. */
module.exports = class LongestFirst extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((a, b) => isLong(b) - isLong(a))
  }
}
