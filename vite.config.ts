import { resolve } from 'node:path'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { builtPages } from './build/built-pages.ts'
import { glyphSprite } from './build/glyphs.ts'
import { rpx } from './build/rpx.ts'
import { serviceWorker } from './build/service-worker.ts'
import { LongestFirst } from './tests/longest-first.ts'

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
    serviceWorker(),
  ],
  css: { postcss: { plugins: [rpx()] } },
  build: {
    target: 'es2022',
    assetsInlineLimit: 2048,
    rolldownOptions: {
      // Says nothing that whoever starts the app needs to know.
      checks: { bundlerTimings: false },
      output: {
        // Each file costs a phone on a bad line a round trip, so what many pages share comes as one, after what the
        // first page after the login needs.
        codeSplitting: {
          groups: [
            { name: 'start', test: /src[\\/](main\.ts|pages[\\/]login[\\/]login\.vue)/, priority: 2 },
            { name: 'home', test: /src[\\/]pages[\\/](index|information)[\\/]index\.vue/, priority: 1 },
            { name: 'kit', minShareCount: 4 },
          ],
        },
      },
    },
  },
  test: {
    // Ends what hangs; a busy machine may take its time.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 120_000 } },
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          environment: 'happy-dom',
          // Builds the window once for many files, each of which still has modules of its own.
          pool: 'vmThreads',
          include: ['{src,server}/**/*.test.ts'],
          setupFiles: 'tests/unit-ground.ts',
        },
      },
      {
        extends: true,
        test: {
          name: 'end-to-end',
          environment: 'node',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/setup.ts',
          // A browser can lose a tap; what the app does wrong fails again. The report names what was repeated.
          retry: 1,
        },
      },
    ],
  },
}))
