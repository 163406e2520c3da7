/**
 * The example clip, the same one the cover editor's example names.
 */
export default { path: '/files/clips/clip.mp4' }
