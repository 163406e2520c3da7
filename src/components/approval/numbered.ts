/** One of several has its number behind its name. */
export const numbered = (name: string, index: number, { length }: { length: number }) =>
  length > 1 ? `${name}${index + 1}` : name
