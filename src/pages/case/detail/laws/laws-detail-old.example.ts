/**
 * Holds one example parameter, the id of a law.
 */
export default { law_id: 71001 }
