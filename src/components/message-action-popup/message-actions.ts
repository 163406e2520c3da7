/** What a press on a message offers. */
export interface PressAction {
  label: string
  icon: GlyphName
  run: () => unknown
}
