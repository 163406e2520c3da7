/** The editor keeps films as `oembed`, which no browser plays. */
export const playableHtml = (html: string) =>
  html
    .replace(/<oembed\b[^>]*?\surl=("[^"]*"|'[^']*')[^>]*>/gi, '<video controls preload="metadata" src=$1>')
    .replace(/<\/oembed>/gi, '</video>')
