import { resolve } from 'node:path'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { builtPages } from './build/built-pages.ts'
import { glyphSprite } from './build/glyphs.ts'
import { rpx } from './build/rpx.ts'

export default defineConfig(({ command }) => ({
  // Every component is written with `setup`, so the build leaves the other style's code out.
  define: command === 'build' ? { __VUE_OPTIONS_API__: false } : {},
  resolve: { alias: { '@': resolve('src') } },
  plugins: [
    vue(),
    components({
      dirs: ['src/components', 'src/zu'],
      dts: 'src/components.d.ts',
      directoryAsNamespace: false,
    }),
    builtPages(),
    glyphSprite(),
  ],
  css: { postcss: { plugins: [rpx()] } },
  build: {
    target: 'es2022',
    assetsInlineLimit: 2048,
    // Says nothing that whoever starts the app needs to know.
    rolldownOptions: { checks: { bundlerTimings: false } },
  },
  test: {
    projects: [
      {
        extends: true,
        test: { name: 'unit', environment: 'happy-dom', include: ['{src,server}/**/*.test.ts'] },
      },
      {
        extends: true,
        test: {
          name: 'end-to-end',
          environment: 'node',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/setup.ts',
          testTimeout: 30_000,
        },
      },
    ],
  },
}))
