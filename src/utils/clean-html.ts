import createPurifier from 'dompurify'

const tags =
  'a abbr address article aside b bdi bdo big blockquote br button caption center cite code col colgroup dd del details dfn div dl dt em figcaption figure font footer h1 h2 h3 h4 h5 h6 header hr i img ins kbd li main mark ol p pre q rp rt ruby s samp section small source span strike strong sub summary sup table tbody td tfoot th thead time tr tt u ul var video audio wbr'
const addresses = ['href', 'poster', 'src']
const attributes =
  'abbr align alt bgcolor border bordercolor cellpadding cellspacing class code-data-index color colspan controls datetime dir face frame height lang nowrap rel reversed rowspan rules scope size span start style target title type valign value width'.split(
    ' ',
  )

const styles =
  /^(align-.*|background.*|border.*|box-.*|(page-)?break-.*|caption-side|clear|color|column.*|direction|display|flex.*|float|font.*|.*gap|height|justify-.*|letter-spacing|line-.*|list-style.*|margin.*|max-.*|min-.*|object-.*|opacity|overflow.*|padding.*|table-layout|text-.*|vertical-align|visibility|white-space.*|width|word-.*|writing-mode)$/
const loading = /(url|image|set|src)\(/i

const purifier = createPurifier(window)

purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element instanceof HTMLElement && element.hasAttribute('style')) {
    // No style may load an address, and none may lay an element over the page.
    for (const name of [...element.style]) {
      if (!styles.test(name) || loading.test(element.style.getPropertyValue(name)))
        element.style.removeProperty(name)
    }
  }
})

/**
 * Rich text from the server or another user, with nothing left in it that runs, loads or covers.
 * All else comes out as it went in: what an editor loses here is lost to the document when it is saved.
 */
export function cleanHtml(html: string): string {
  return purifier.sanitize(html, {
    ALLOWED_TAGS: tags.split(' '),
    ALLOWED_ATTR: [...attributes, ...addresses],
    ADD_URI_SAFE_ATTR: attributes,
    // Or none of its own, as in "//host/a.png".
    ALLOWED_URI_REGEXP:
      /^(https?:|mailto:|tel:|data:image\/(png|jpeg|gif|webp);|blob:|(?![a-z][a-z\d+.-]*:))/i,
    // Harmless, and where the editors of others keep their formats.
    ALLOW_DATA_ATTR: true,
    ALLOW_ARIA_ATTR: false,
  })
}
