const expo = require('eslint-config-expo/flat')

const under = (folders) => `^(@|(\\.\\./)+)/?(${folders})(/|$)`

const roof = { regex: under('start'), message: 'start joins everything; nobody imports it.' }
const areas = {
  regex: under('account|home|smart|house|message|camera|adding|wallpanel|mine|device'),
  message: 'The ground that all areas use imports none of them.',
}

/** A start pays for every module that it names, and these name all others. */
const whole = {
  regex: '^@/ui(/pictures)?$',
  message: 'Name the module, such as @/ui/overlays: the start would load the whole kit.',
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
  // The house has floors, and imports lead down only: start, the areas, app, and under it the kit.
  {
    files: ['src/**'],
    ignores: ['src/start/**'],
    rules: { 'no-restricted-imports': ['error', { patterns: [roof] }] },
  },
  {
    files: ['src/ui/**', 'src/i18n/**', 'src/platform/**'],
    rules: { 'no-restricted-imports': ['error', { patterns: [roof, areas] }] },
  },
  {
    files: ['src/app/**'],
    rules: { 'no-restricted-imports': ['error', { patterns: [roof, areas, whole] }] },
  },
  {
    files: ['src/app/**/*.test.*'],
    rules: { 'no-restricted-imports': ['error', { patterns: [roof, areas] }] },
  },
  {
    files: ['src/start/*'],
    ignores: ['src/start/*.test.*'],
    rules: { 'no-restricted-imports': ['error', { patterns: [areas, whole] }] },
  },
]
