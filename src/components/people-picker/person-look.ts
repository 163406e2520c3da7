/** How the people pickers show a colleague or a department. */
export interface PersonLook {
  name: string
  /** The search text, which stands out in the name. */
  mark?: string
  avatar?: string
  duty?: string
  dutyColor?: string
  /** Stands below the name. */
  note?: string
  isDepartment?: boolean
  /** Cannot be taken out of the picks. */
  locked?: boolean
}

interface Listed {
  name: string
  avatar?: string
  duty_name?: string
  duty_level?: number
}

/** The firm's lists count the levels of duty each in its own way; those without a colour are blue. */
export const personLook = (
  { name, avatar, duty_name, duty_level }: Listed,
  dutyColors: Record<number, string>,
): PersonLook => ({ name, avatar, duty: duty_name, dutyColor: dutyColors[duty_level!] })
