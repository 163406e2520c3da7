import { dirname, resolve } from 'node:path'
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

/** In the local edition, what may not be imported by each room: areas → rules → records, and seeds → rules → records. */
const beyond = {
  areas: ['seed'],
  seed: ['areas'],
  rules: ['areas', 'seed'],
  records: ['areas', 'seed', 'rules'],
}

const servedDownwards = Object.entries(beyond).map(([room, rooms]) => ({
  files: [`server/${room}/**`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          {
            group: rooms.map((each) => `**/${each}/**`),
            message: 'Areas and seeds build on rules, rules on records.',
          },
        ],
      },
    ],
  },
}))

/** An area's pages and their parts lie under one folder, such as src/pages/case. */
const areaOf = (path) => /\/src\/(pages\/[^/]+|page-template)\//.exec(path)?.[1]

/** Keeps areas from growing into each other. */
const ownParts = {
  create: ({ filename, report }) => ({
    ImportDeclaration({ source }) {
      const path = source.value.replace(/^@\//, `${import.meta.dirname}/src/`)
      const area = areaOf(resolve(dirname(filename), path))
      if (area && area !== areaOf(filename))
        report({ node: source, message: 'What two areas of pages share lies in src/components.' })
    },
  }),
}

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
  ...servedDownwards,
  {
    files: ['src/{pages,page-template}/**'],
    // The demo page shows parts of all areas, and a test may follow a user through several.
    ignores: ['src/pages/component-demo/**', '**/*.test.ts'],
    plugins: { areas: { rules: { 'own-parts': ownParts } } },
    rules: { 'areas/own-parts': 'error' },
  },
  prettier,
)
