const { createHash } = require('crypto')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Build settings are written into the modules that read them, so modules that were built for others
// (another checkout, the development build) must not come from the cache.
const settings = Object.entries(process.env)
  .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  .sort()
config.cacheVersion = createHash('sha256').update(JSON.stringify(settings)).digest('hex')

// A module runs when it is first used: a start pays for the screen that it shows.
config.transformer.getTransformOptions = async () => ({
  transform: { inlineRequires: true, experimentalImportSupport: false },
})

module.exports = config
