/**
 * Fixed example values for `type` and `sign`, exported as one object.
 */
export default { type: 81105, sign: 202 }
