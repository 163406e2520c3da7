/** How the people pickers show a colleague or a department. */
export interface PersonLook {
  name: string
  avatar?: string
  gender?: number
  duty?: string
  /** A colour's name, such as "orange". */
  dutyColor?: string
  /** Stands below the name. */
  note?: string
  isDepartment?: boolean
  /** Cannot be taken out of the picks. */
  locked?: boolean
}
