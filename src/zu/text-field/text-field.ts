import { digits, isMobile } from '@/utils/plain'

export interface TextFieldProps {
  /** Records hold null for what was never filled in. */
  modelValue?: string | number | boolean | null
  /** Allows `v-model.trim`, which keeps a blank in the field until another word follows. */
  modelModifiers?: { trim?: true }
  type?: 'text' | 'number' | 'idcard' | 'digit' | 'tel' | 'safe-password' | 'nickname'
  placeholder?: string
  /** The name of a field without a title, when its placeholder says too little. */
  ariaLabel?: string
  maxlength?: number | string
  disabled?: boolean
  inputmode?: 'none' | 'text' | 'decimal' | 'numeric' | 'tel' | 'search' | 'email' | 'url'
  pattern?: string
  confirmType?: 'done' | 'go' | 'next' | 'search' | 'send'
  /** Keeps the focus after the confirm key. */
  confirmHold?: boolean
  /** Keeps the focus when the page is tapped. */
  holdKeyboard?: boolean
  /** Drops the focus when the keyboard closes. */
  autoBlur?: boolean
  /** Takes the focus when shown or when it turns on, and selects what the two positions enclose. */
  focus?: boolean
  selectionStart?: number
  selectionEnd?: number
  /** Browsers place the page, the field and the bar above the keyboard by themselves, whatever a page asks for. */
  adjustPosition?: boolean
  showConfirmBar?: boolean
  alwaysEmbed?: boolean
  fixed?: boolean
}

/** An event of the phone's keyboard, of which pages read the detail. */
export interface KeyboardEvents {
  confirm: { detail: { value: string } }
  height: { detail: { height: number } }
}

interface Keyboard {
  type?: 'password' | 'tel'
  inputmode?: TextFieldProps['inputmode']
  /** What the field keeps, since only the phone's own keyboard is limited. */
  keep?: (text: string) => string
  /** What becomes of a text that comes at once, where the field may show more than it would keep. */
  paste?: (text: string) => string
}

/** The 11 digits of a mobile number in any spelling; another number stays as it is. */
function mobileNumber(text: string) {
  const number = digits(text).replace(/^(?:00)?86(?=1\d{10}$)/, '')
  return isMobile(number) ? number : text
}

export const keyboards: Record<NonNullable<TextFieldProps['type']>, Keyboard> = {
  text: {},
  nickname: {},
  idcard: {},
  number: { inputmode: 'numeric', keep: digits },
  digit: {
    inputmode: 'decimal',
    keep(text) {
      const typed = text.normalize('NFKC').replaceAll('。', '.')
      return /^\d*\.?\d*/.exec(typed.replace(/[^\d.]/g, ''))![0]
    },
  },
  tel: { type: 'tel', paste: mobileNumber },
  'safe-password': { type: 'password' },
}
