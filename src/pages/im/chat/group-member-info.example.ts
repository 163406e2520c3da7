/**
 * A sample member whose type is not 2, so openMember would show the card.
 */
export default { nickname: '杨清越', true_name: '杨清越', type: 1, role: 2 }
