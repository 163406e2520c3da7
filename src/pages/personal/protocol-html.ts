/** In this order, since the server may have escaped a text twice. */
const characters = { '&quot;': '"', '&amp;': '&', '&lt;': '<', '&gt;': '>', '&nbsp;': ' ' }

/** A legal text as the server stores it, made HTML with the classes that the page formats. */
export const protocolHtml = (text: string) =>
  Object.entries(characters)
    .reduce((html, [entity, character]) => html.replaceAll(entity, character), text)
    .replace(/<(p|span|img)\b/gi, (tag, name) => `${tag} class="${name.toLowerCase()}_class"`)
