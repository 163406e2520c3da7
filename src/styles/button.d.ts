/*
 * Lets buttons carry a mode in typed templates; the import makes the declaration extend Vue's
 * types, not replace them.
 */
import 'vue'

declare module 'vue' {
  interface ButtonHTMLAttributes {
    mode?: 'default' | 'line' | 'plain'
  }
}
