const expo = require('eslint-config-expo/flat')

module.exports = [
  ...expo,
  { ignores: ['node_modules/**', 'dist/**', '.expo/**', '.cache/**', 'src/ui/pictures/*.ts'] },
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      // Screens, tables and pictures are required when they are first needed.
      '@typescript-eslint/no-require-imports': 'off',
    },
  },
  {
    // The kit knows nothing of the screens that use it.
    files: ['src/ui/**', 'src/i18n/**', 'src/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex:
                '^(@|(\\.\\./)+)/?(account|home|smart|house|message|camera|adding|wallpanel|mine|device)(/|$)',
              message: 'ui, i18n and platform import no area.',
            },
          ],
        },
      ],
    },
  },
]
