/** The list without the entry, or with it when it was not in. */
export const toggled = <Entry>(list: Entry[], entry: Entry): Entry[] =>
  list.includes(entry) ? list.filter((each) => each !== entry) : [...list, entry]
