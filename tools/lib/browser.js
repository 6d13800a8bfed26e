const { existsSync } = require('node:fs')
const { homedir } = require('node:os')
const { delimiter, join } = require('node:path')

const commands = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const macApps = ['Chromium', 'Google Chrome']

/** Path of a command; undefined if it isn't installed. */
const findCommand = (name) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync)

/** Path of the browser: the environment variable `CHROMIUM`, or else an installed Chromium or Chrome. */
function findBrowser() {
  const onMac = ['/', homedir()].flatMap((root) =>
    macApps.map((name) => join(root, 'Applications', `${name}.app`, 'Contents/MacOS', name)),
  )
  return process.env.CHROMIUM || commands.map(findCommand).find(Boolean) || onMac.find(existsSync)
}

const NO_BROWSER = 'No browser found: install Chrome or Chromium, or set CHROMIUM to its path.'

module.exports = { findBrowser, findCommand, NO_BROWSER }
