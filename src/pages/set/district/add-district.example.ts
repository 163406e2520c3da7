/**
 * Exports the city ids as text, here one code.
 */
export default { city_ids: '330100' }
