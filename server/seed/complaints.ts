/*
 * Supplies the two-level list of complaint reasons and starts with no complaints.
 */
import type { Seed } from '../firm.ts'

const reasons: Record<string, string> = {
  不当内容: '色情低俗 暴力血腥 政治敏感',
  骚扰行为: '频繁打扰 辱骂威胁 广告推销',
  欺诈行为: '冒充他人 虚假服务 诱导转账',
  泄露信息: '泄露个人隐私 泄露案件信息',
  其他: '',
}

const seed: Seed = {
  complaintReasons: () =>
    Object.entries(reasons).map(([name, finer], index) => {
      // Tens number the reasons and units the finer ones: the third reason is 30 and its last
      // child 33.
      const code = (index + 1) * 10
      const childlist = finer.split(' ').map((each, place) => ({ code: code + place + 1, name: each }))
      // Splitting an empty string yields one nameless entry, so childlist is left out then.
      return { code, name, ...(finer && { childlist }) }
    }),
  complaints: () => [],
}
export default seed
