const { totalmem } = require('node:os')

const GIGABYTE = 2 ** 30

/**
 * Memory (bytes) of the machine or container. If a container has no limit, Node returns 0 or a huge
 * number.
 */
const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity)

/**
 * Number of test workers: `wanted`, but at most one for each 2 GB of memory, as browsers and builds
 * run beside them.
 */
const countWorkers = (wanted) => Math.max(1, Math.floor(Math.min(wanted, memory / (2 * GIGABYTE))))

module.exports = { memory, countWorkers }
