/**
 * Sample parameters: the id that profile.test.ts opens as the own page.
 */
export default { id: 1001 }
