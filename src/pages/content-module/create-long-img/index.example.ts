/**
 * The example content by its id, with its type as text.
 */
export default { contentId: 9804, type: '2' }
