/*
 * Holds the device's top and bottom safe area insets, zero until getSafeArea has read them; they
 * outlast a login.
 */
import { defineStore } from 'pinia'
import { getSystemInfo } from '@/platform/device'

export const useAppStore = defineStore('app', {
  state: () => ({ safeAreaTop: 0, safeAreaBottom: 0 }),
  actions: {
    getSafeArea() {
      const { top, bottom } = getSystemInfo().safeAreaInsets
      this.safeAreaTop = top
      this.safeAreaBottom = bottom
    },
    resetUserData() {},
  },
})
