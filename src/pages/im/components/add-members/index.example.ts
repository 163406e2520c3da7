/**
 * Gives one example object, whose `ids` list holds the single number 1001.
 */
export default { ids: [1001] }
