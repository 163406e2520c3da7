/**
 * An example conversation, given by its id alone.
 */
export default { conversation_id: 'C2C1007' }
