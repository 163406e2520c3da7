/*
 * Keeps the user's wallet amounts and the choices made on the wallet pages. Loaded amounts pass
 * from getMineInfo through setWalletData, the one action that marks them as known; a department's
 * amounts are set apart from them and leave that mark alone.
 */
import { defineStore } from 'pinia'
import { $api } from '@/api'
import type { Balance, WalletData } from '@/api/financial'

type WalletType = 'personal' | 'departmental'

const nothing: Balance = { total_money: 0, freeze_total_money: 0, all_money: 0, all_freeze_money: 0 }

interface WalletState {
  walletData: WalletData
  /** Until then its amounts stand for nothing. */
  isKnown: boolean
  /** What the wallet pages work on. */
  currentWalletType: WalletType | ''
  branchId: number | ''
  departmentId: number | ''
  /** Nothing until it is known. */
  departmentWalletData?: Balance
}

export const useWalletStore = defineStore('wallet', {
  // Spreading the zeros gives the state an object of its own, so the shared constant is not
  // changed through it.
  state: (): WalletState => ({
    walletData: { ...nothing, branchList: [] },
    isKnown: false,
    currentWalletType: '',
    branchId: '',
    departmentId: '',
    departmentWalletData: undefined,
  }),
  actions: {
    setWalletData(data: WalletData) {
      this.walletData = data
      this.isKnown = true
    },
    setDepartmentWalletData(data?: Balance) {
      this.departmentWalletData = data
    },
    setBranchId(id: number | '') {
      this.branchId = id
    },
    setDepartmentId(id: number | '') {
      this.departmentId = id
    },
    setCurrentWalletType(type: WalletType) {
      this.currentWalletType = type
    },
    /** A refusal keeps the former amounts. */
    async getMineInfo() {
      const [, response] = await $api.financial.getMineInfo()
      // When the first load fails, isKnown stays false, which tells the initial zeros from a
      // wallet that is really empty.
      if (response?.data.code === 1) this.setWalletData(response.result)
    },
    resetUserData() {
      // Calls state() again, so isKnown also turns false.
      this.$reset()
    },
  },
})
