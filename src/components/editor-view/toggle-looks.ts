/*
 * Gives each format toggle its icon and label. The `Record` over `Toggle` makes a toggle added in
 * `use-formats` a type error until it has a look here, and likewise rejects a key that is no
 * toggle.
 */
import type { Toggle } from './use-formats'

export const toggleLooks: Record<Toggle, { icon: GlyphName; label: string }> = {
  bold: { icon: 'icon-ri-bold', label: '加粗' },
  italic: { icon: 'icon-ri-italic', label: '斜体' },
  strikeThrough: { icon: 'icon-ri-strikethrough', label: '删除线' },
  underline: { icon: 'icon-ri-underline', label: '下划线' },
  insertUnorderedList: { icon: 'icon-ri-list-unordered', label: '无序列表' },
  insertOrderedList: { icon: 'icon-ri-list-ordered', label: '有序列表' },
  justifyFull: { icon: 'icon-ri-align-justify', label: '两端对齐' },
  justifyLeft: { icon: 'icon-ri-align-left', label: '左对齐' },
  justifyCenter: { icon: 'icon-ri-align-center', label: '居中' },
  justifyRight: { icon: 'icon-ri-align-right', label: '右对齐' },
  h2: { icon: 'icon-ri-h-2', label: '标题' },
}
