/** Formatted text as data: texts, and elements with what stands in them. */
export type RichNode = string | { name: string; attrs: Record<string, string>; children: RichNode[] }

export function nodesOf(parent: Element): RichNode[] {
  return [...parent.childNodes].map((node) => {
    if (!(node instanceof Element)) return node.textContent ?? ''
    const attrs = [...node.attributes].map(({ name, value }) => [name, value])
    return { name: node.localName, attrs: Object.fromEntries(attrs), children: nodesOf(node) }
  })
}
