/**
 * Gathers the app's addresses, keys and limits from Vite's environment, which is fixed when the
 * app is built. Most addresses fall back to paths under the origin that serves the page, so they
 * need no variables where one host does it all.
 */
const env = import.meta.env
const here = location.origin

/**
 * The fallbacks use `||`, so a variable that is set but empty counts as missing too, and a tile
 * zoom of 0 or no number becomes 20. `noticeAccounts` drops empty parts: "a,,b" gives two
 * accounts, and an unset variable gives none.
 */
export const config = {
  baseURL: env.VITE_BASE_URL || `${here}/api/`,
  uploadURL: env.VITE_UPLOAD_URL || here,
  h5URL: env.VITE_H5_URL || `${here}/h5/#/`,
  webURL: env.VITE_WEB_URL || here,
  chatgptURL: env.VITE_CHATGPT_URL || here,
  commonModulesH5Url: env.VITE_COMMON_MODULES_H5_URL || `${here}/h5/`,
  companySearchH5Url: env.VITE_COMPANY_SEARCH_H5_URL || `${here}/h5/company-search/`,
  cdnUrl: env.VITE_CDN_URL || here,
  companionURL: env.VITE_COMPANION_URL || `${here}/_console`,
  mapURL: env.VITE_MAP_URL || `${here}/map`,
  mapTileURL: env.VITE_MAP_TILE_URL || `${here}/map/tiles/{z}/{x}/{y}`,
  mapTileZoom: Number(env.VITE_MAP_TILE_ZOOM) || 20,
  mapMarkerURL: `${env.VITE_CDN_URL || here}/uploads/static/im-localtion-message-marker.png`,
  navigationURL: env.VITE_NAVIGATION_URL || `${here}/index/navigation`,
  emojiURL: env.VITE_EMOJI_URL || `${env.VITE_CDN_URL || here}/emo/emo/`,
  imURL: env.VITE_IM_URL || `${here}/im`,
  SDKAPPID: Number(env.VITE_SDK_APP_ID),
  noticeAccounts: (env.VITE_IM_NOTICE_ACCOUNTS || '').split(',').filter(Boolean),
  signAppId: env.VITE_SIGN_APP_ID,
  signSecret: env.VITE_SIGN_SECRET,
  uploadAppCode: 'KX',
  uploadAppSecret: env.VITE_UPLOAD_APP_SECRET,
  networkTimeout: 60_000,
  appStoreURL: env.VITE_APP_STORE_URL,
  downloadURL: env.VITE_DOWNLOAD_URL || here,
  invitationURL: env.VITE_INVITATION_URL || `${here}/`,
  filingText: env.VITE_FILING_TEXT,
  platform: env.VITE_PLATFORM,
}

export const AMAP_KEY = env.VITE_AMAP_KEY
