/** The app's colours. */
export const colours = {
  blue: '#417ff9',
  blueSoft: '#ecf2fe',
  red: '#fa3131',
  redSoft: '#feeaea',
  green: '#2bcc63',
  greenSoft: '#e9faef',
  orange: '#f5903d',
  orangeSoft: '#fef3eb',
  yellow: '#facc14',
  yellowSoft: '#fefae7',
  black: '#28314b',
  black65: '#707788',
  black45: '#9ea2ae',
  line: '#f2f3f5',
  white: '#fff',
}
