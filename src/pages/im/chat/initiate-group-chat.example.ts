/**
 * Two sample members, each with an ID and a name but no avatar.
 */
export default {
  memberList: [
    { id: 1007, name: '贺云庭' },
    { id: 1009, name: '宋知夏' },
  ],
}
