/**
 * An example clip by its path, with its duration beside it.
 */
export default { path: '/files/clips/clip.mp4', duration: 10 }
