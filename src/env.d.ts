interface ImportMetaEnv {
  readonly VITE_BASE_URL: string
  readonly VITE_UPLOAD_URL: string
  readonly VITE_H5_URL: string
  readonly VITE_WEB_URL: string
  readonly VITE_CHATGPT_URL: string
  readonly VITE_COMMON_MODULES_H5_URL: string
  readonly VITE_COMPANY_SEARCH_H5_URL: string
  readonly VITE_CDN_URL: string
  readonly VITE_EMOJI_URL: string
  readonly VITE_IM_URL: string
  readonly VITE_COMPANION_URL: string
  readonly VITE_SDK_APP_ID: string
  readonly VITE_IM_NOTICE_ACCOUNTS: string
  readonly VITE_MAP_URL: string
  readonly VITE_MAP_TILE_URL: string
  readonly VITE_MAP_TILE_ZOOM: string
  readonly VITE_NAVIGATION_URL: string
  readonly VITE_AMAP_KEY: string
  readonly VITE_SIGN_APP_ID: string
  readonly VITE_SIGN_SECRET: string
  readonly VITE_UPLOAD_APP_SECRET: string
  readonly VITE_APP_STORE_URL: string
  readonly VITE_DOWNLOAD_URL: string
  readonly VITE_INVITATION_URL: string
  readonly VITE_FILING_TEXT: string
  readonly VITE_PLATFORM: '' | 'ios' | 'android'
  /** The address of the picture that holds every glyph. */
  readonly GLYPHS: string
}

declare module 'virtual:built-pages' {
  import type { Component } from 'vue'
  /** Fetches what the first page opened after the start would have to wait for. */
  export function loadPageMap(): Promise<unknown>
  /** Nothing for a route without a page. */
  export function loadPage(path: string): Promise<{ default: Component } | undefined>
}
