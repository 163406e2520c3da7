/**
 * Example parameters for a page that is given nothing but an id.
 */
export default { id: 9601 }
