/*
 * Mounts several controls with `null` in the property named beside each, and expects them to come
 * up all the same. A row holds the name for the test's title, the component and that property.
 */
import { expect, test, vi } from 'vitest'
import { h, type Component } from 'vue'
import { mountPages } from '@/platform/pages/testing'
import FAreaPicker from '@/zu/f-area-picker/f-area-picker.vue'
import FCascaderLazy from '@/zu/f-cascader-lazy/f-cascader-lazy.vue'
import FCascader from '@/zu/f-cascader/f-cascader.vue'
import KxCascaderMenu from './kx-cascader-menu/kx-cascader-menu.vue'
import KxCascaderPanel from './kx-cascader-panel/kx-cascader-panel.vue'
import KxCascaderPopup from './kx-cascader-popup/kx-cascader-popup.vue'
import KxFileIcon from './kx-file-icon/kx-file-icon.vue'
import KxFileUpload from './kx-file-upload/kx-file-upload.vue'

test.each<[string, Component, string]>([
  ['f-area-picker', FAreaPicker, 'data'],
  ['f-cascader', FCascader, 'options'],
  ['f-cascader-lazy', FCascaderLazy, 'options'],
  ['kx-cascader-menu', KxCascaderMenu, 'options'],
  ['kx-cascader-panel', KxCascaderPanel, 'options'],
  ['kx-cascader-popup', KxCascaderPopup, 'options'],
  ['kx-file-icon', KxFileIcon, 'type'],
  ['kx-file-upload', KxFileUpload, 'initFile'],
])('%s takes what a server sends for nothing', async (_, control, property) => {
  const mounted = vi.fn()
  // Vue fills in a default only for `undefined`, so `null` reaches the control itself. The vnode
  // hook runs once mounting has succeeded, which makes it the proof that rendering did not throw.
  await mountPages({ '/page': () => h(control, { [property]: null, onVnodeMounted: mounted }) })
  expect(mounted).toHaveBeenCalledOnce()
})
