import { defineStore } from 'pinia'
import { $api } from '@/api'

interface Balance {
  total_money: number
  /** In a department's wallet the balance of former years. */
  freeze_total_money: number
  all_money: number
  all_freeze_money: number
}

/** What a user holds in one branch of the law firm. */
export interface WalletBranch {
  branch_id: number
  branch_name: string
  total_money: number
  freeze_total_money: number
  /** The branch from which the user may withdraw. */
  current_branch?: boolean
}

export interface WalletData extends Balance {
  branchList: WalletBranch[]
}

export type WalletType = 'personal' | 'departmental'

const nothing: Balance = { total_money: 0, freeze_total_money: 0, all_money: 0, all_freeze_money: 0 }

interface WalletState {
  walletData: WalletData
  /** What the wallet pages work on. */
  currentWalletType: WalletType | ''
  branchId: number | ''
  departmentId: number | ''
  departmentWalletData: Balance
}

export const useWalletStore = defineStore('wallet', {
  state: (): WalletState => ({
    walletData: { ...nothing, branchList: [] },
    currentWalletType: '',
    branchId: '',
    departmentId: '',
    departmentWalletData: nothing,
  }),
  actions: {
    setWalletData(data: WalletData) {
      this.walletData = data
    },
    setDepartmentWalletData(data: Balance) {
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
      const [, response] = await $api.financial.getMineInfo<WalletData>()
      if (response?.data.code === 1) this.setWalletData(response.result)
    },
    resetUserData() {
      this.$reset()
    },
  },
})
