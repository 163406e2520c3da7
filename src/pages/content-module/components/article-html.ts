/** The editor keeps films as `oembed`, which no browser plays. */
export const playableHtml = (html: string) =>
  html
    .replace(/<oembed\b[^>]*?\surl=("[^"]*"|'[^']*')[^>]*>/gi, '<video controls preload="metadata" src=$1>')
    .replace(/<\/oembed>/gi, '</video>')

/** No picture plays a film, so its address stands there. */
export const printedHtml = (html: string) =>
  playableHtml(html).replace(
    /<video\b[^>]*?\ssrc=(?:"([^"]*)"|'([^']*)')[^>]*>(?:.*?<\/video>)?/gis,
    (_, quoted?: string, other?: string) => `<p>视频：${quoted ?? other}</p>`,
  )
