/**
 * Holds three plain numbers under id, type and max.
 */
export default { id: 5001, type: 2, max: 9999 }
