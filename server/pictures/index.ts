/*
 * Answers requests for pictures with SVG text drawn on the spot. Each route turns its path into a
 * drawing, by name, by a person looked up in the firm, or as a QR code of a page's address, and
 * hands it to show. That function alone decides between a picture and a not-found answer, so the
 * drawing functions may simply return nothing.
 */
import { Hono, type Context } from 'hono'
import { renderSVG } from 'uqr'
import { originOf } from '../answer.ts'
import type { Firm } from '../firm.ts'
import { drawEmoji } from './emoji.ts'
import { drawInvitation } from './invitation.ts'
import { drawPicture } from './motifs.ts'
import { drawPerson } from './portraits.ts'

/**
 * The content type is fixed here because an address may end in .png while the body is SVG.
 */
const show = (context: Context, drawing?: string) =>
  drawing
    ? context.body(drawing, 200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' })
    : context.notFound()

/** The pictures that the service hosts: all are drawings, whatever their addresses end in. */
export function pictureRoutes(firm: Firm) {
  // parseInt stops at the first non-digit, so "12.png" finds person 12. Without leading digits it
  // gives NaN, which equals no id, and the request ends as not found.
  const personOf = (name: string) => firm.people.find(({ id }) => id === parseInt(name))
  return new Hono()
    .get('/mini/static/:path{.+}', (context) => show(context, drawPicture(context.req.param('path'))))
    .get('/zu-components/imgs/:file', (context) => show(context, drawPicture(context.req.param('file'))))
    .get('/app/:file', (context) => show(context, drawPicture(context.req.param('file'))))
    .get('/mini/people/:id', (context) => {
      const person = personOf(context.req.param('id'))
      return show(context, person && drawPerson(person))
    })
    .get('/mini/pay/:id', (context) => {
      const address = `${originOf(context)}/h5/pay.html?code=${parseInt(context.req.param('id'))}`
      return show(context, renderSVG(address, { border: 0 }))
    })
    .get('/mini/card/:id', (context) => {
      const origin = originOf(context)
      // URLSearchParams escapes both values, so they cannot break the address in the code.
      const query = new URLSearchParams({
        id: context.req.param('id'),
        source: context.req.query('source') ?? '',
      })
      return show(context, renderSVG(`${origin}/h5/lawyer-card.html?${query}`, { border: 0 }))
    })
    .get('/mini/creation/:id', (context) => {
      const address = `${originOf(context)}/h5/creation.html?id=${parseInt(context.req.param('id'))}`
      return show(context, renderSVG(address, { border: 0 }))
    })
    .get('/mini/invite/:id', (context) => {
      const person = personOf(context.req.param('id'))
      return show(context, person && drawInvitation(person, originOf(context)))
    })
    .get('/emo/emo/:file', (context) => show(context, drawEmoji(context.req.param('file'))))
}
