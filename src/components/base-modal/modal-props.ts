/**
 * Lists what a modal can be told, and `modalDefaults` holds the texts, colours and width used
 * where a host gives none; `showCancelButton` has no default there.
 */
export interface ModalProps {
  show?: boolean
  title?: string
  /** The body, where no slot gives one. */
  content?: string
  confirmText?: string
  cancelText?: string
  showConfirmButton?: boolean
  showCancelButton?: boolean
  confirmColor?: string
  cancelColor?: string
  redConfirm?: boolean
  blueConfirm?: boolean
  closeOnClickOverlay?: boolean
  width?: string
}

export const modalDefaults = {
  confirmText: '确认',
  cancelText: '取消',
  showConfirmButton: true,
  confirmColor: '#2979ff',
  cancelColor: 'var(--black)',
  width: '650rpx',
}
