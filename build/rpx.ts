import type { Plugin } from 'postcss'

/** 750rpx are the app's width, which styles/base.css makes 7.5rem. */
export function rpx(): Plugin {
  return {
    postcssPlugin: 'rpx',
    Declaration(declaration) {
      if (declaration.value.includes('rpx')) {
        declaration.value = declaration.value.replace(/(-?[\d.]+)rpx\b/g, (_, size) => `${+size / 100}rem`)
      }
    },
  }
}
