const { totalmem } = require('node:os')

const GIGABYTE = 2 ** 30

/** Memory of the machine or container. If a container has no limit, Node returns 0 or a huge number. */
const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity)

/** As many test workers as wanted, or as the memory is enough for, beside whatever else they start. */
const workers = (wanted) => Math.max(1, Math.floor(Math.min(wanted, memory / (2 * GIGABYTE))))

module.exports = { memory, workers }
