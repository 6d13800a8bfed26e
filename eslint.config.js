const expo = require('eslint-config-expo/flat')

const areas = 'account home device smart house message camera adding wallpanel mine'.split(' ')

/** Folders of `src`. Each layer may import only from itself and from those before it. */
const layers = [['platform'], ['i18n'], ['ui'], ['app'], areas, ['start']]

const importsOf = (folders) => `^(@|(\\.\\./)+)/?(${folders.join('|')})(/|$)`

const layerRule = (layer, index) => {
  const allowed = layers.slice(0, index + 1).flat()
  const message = `Code in this folder may import only from ${allowed.join(', ')}. Move shared code there, or pass it as a parameter.`
  return {
    files: layer.map((folder) => `src/${folder}/**`),
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [{ regex: importsOf(layers.slice(index + 1).flat()), message }] },
      ],
    },
  }
}

module.exports = [
  ...expo,
  { ignores: ['node_modules/**', 'dist/**', '.expo/**', '.cache/**', 'android/**', 'ios/**'] },
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      // Screens, tables and pictures are required when they are first needed.
      '@typescript-eslint/no-require-imports': 'off',
    },
  },
  ...layers.slice(0, -1).map(layerRule),
  // Code that loads before the first screen. The rule has a name of its own: under the same name, it
  // would replace that of the layers.
  {
    files: ['src/app/**/*.{ts,tsx}', 'src/start/*.{ts,tsx}'],
    ignores: ['**/*.test.*'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: importsOf(areas),
              message:
                'The first screen would come late, as this area would load before it. Import areas in src/start/branches.',
            },
            {
              regex: '^@/ui(/pictures)?$',
              message:
                'The first screen would come late, as all components or pictures would load before it. Import the module itself, such as @/ui/overlays.',
            },
          ],
        },
      ],
    },
  },
]
