/**
 * Sample page parameters that name a record by its id alone.
 */
export default { id: 5002 }
