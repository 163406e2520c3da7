import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'

/** Imports run down this list. */
const rooms = ['pages', 'components', 'zu', 'utils', 'store', 'api', 'platform']

/** Helpers without state, which every room may use. */
const plain = ['@/utils/plain']

const downwards = rooms.slice(1).map((room, index) => ({
  files: [`src/${room}/**`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          {
            group: [
              ...rooms.slice(0, index + 1).map((above) => `@/${above}/**`),
              '@/app/**',
              '@/page-template/**',
              ...plain.map((helper) => `!${helper}`),
            ],
            message: 'Imports run from pages down to the platform.',
          },
        ],
      },
    ],
  },
}))

export default typescript.config(
  { ignores: ['dist', 'look', 'src/components.d.ts'] },
  typescript.configs.recommended,
  vue.configs['flat/recommended'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: typescript.parser } } },
  {
    rules: {
      'no-console': ['error', { allow: ['log', 'warn', 'error'] }],
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      'vue/component-name-in-template-casing': ['error', 'kebab-case'],
      'vue/define-macros-order': 'error',
      'vue/require-explicit-emits': 'error',
      '@typescript-eslint/no-unused-vars': 'off',
    },
  },
  ...downwards,
  prettier,
)
