/**
 * The example list belongs to the user with id 1001.
 */
export default { userId: 1001 }
