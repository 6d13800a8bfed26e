const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins')
const { mkdirSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')

const { getMainApplicationOrThrow } = AndroidConfig.Manifest

const rules = (content) =>
  `<?xml version="1.0" encoding="utf-8"?>\n<network-security-config>${content}</network-security-config>\n`

/**
 * Allows plain HTTP, which Android blocks by default, for the host of mini gateways: they serve
 * their setup pages without encryption. In development, it is also allowed for the machine that
 * serves the app.
 */
module.exports = function withCleartextHost(config) {
  const address = process.env.EXPO_PUBLIC_MINI_GW_HOST
  if (!address?.startsWith('http://')) return config

  const host = new URL(address).hostname
  const open = '<base-config cleartextTrafficPermitted="true" />'
  const variants = {
    main: `<domain-config cleartextTrafficPermitted="true"><domain>${host}</domain></domain-config>`,
    debug: open,
    debugOptimized: open,
  }
  const named = withAndroidManifest(config, (one) => {
    const { $: application } = getMainApplicationOrThrow(one.modResults)
    application['android:networkSecurityConfig'] = '@xml/network_security_config'
    return one
  })
  return withDangerousMod(named, [
    'android',
    (one) => {
      for (const [variant, content] of Object.entries(variants)) {
        const folder = join(one.modRequest.platformProjectRoot, 'app/src', variant, 'res/xml')
        mkdirSync(folder, { recursive: true })
        writeFileSync(join(folder, 'network_security_config.xml'), rules(content))
      }
      return one
    },
  ])
}
