/*
 * Plain data that describes the one-tap login view: its pictures, its two buttons and the consent
 * line, whose agreement link is built on config.webURL.
 */
import { config } from '@/config'
import type { AuthorisationStyle } from '@/platform/system'

/**
 * picture('icon') gives /static/login/icon.png, so a new picture has to be a PNG in that folder.
 */
const picture = (name: string) => `/static/login/${name}.png`

/** The look of the operator's authorisation view. */
export const oneTapStyle: AuthorisationStyle = {
  backgroundImage: picture('login-bg'),
  icon: { path: picture('icon'), width: 86, height: 100 },
  closeIcon: picture('close-fill'),
  authButton: { title: '本机号码一键登录', height: 44, borderRadius: 6 },
  otherLoginButton: { title: '其他方式登录', height: 44, borderRadius: 6 },
  privacyTerms: {
    uncheckedImage: picture('un-checkbox'),
    checkedImage: picture('checkbox'),
    checkBoxSize: 12,
    prefix: '我已阅读并同意',
    suffix: '并使用本机号码登录',
    privacyItems: [{ title: '《用户协议》', url: `${config.webURL}/index/index/user_service_agreement` }],
  },
}
