export default { path: `${location.origin}/files/clips/clip.mp4`, duration: 10 }
