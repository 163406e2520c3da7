export default { path: `${location.origin}/files/clips/clip.mp4` }
