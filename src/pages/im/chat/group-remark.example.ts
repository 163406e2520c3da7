/**
 * Sample in which _type names the field that holds the text.
 */
export default { group_id: '8401', nick_in_group: '老沈', _type: 'nick_in_group', _title: '本群昵称' }
