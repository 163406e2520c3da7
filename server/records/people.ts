export interface Lawfirm {
  id: number
  name: string
  logo: string
  introduction: string
  phone: string
  address: string
  lng: number
  lat: number
}

export interface Department {
  id: number
  /** The department above; 0 at the top of a law firm. */
  pid: number
  lawfirm_id: number
  name: string
  /** Who leads it from another department. */
  leader_id?: number
}

/** An office of a law firm, in a city of its own. */
export interface Branch {
  /** The department at its top. */
  id: number
  name: string
  province_city: string
  city_id: number
  address: string
  lng: number
  lat: number
}

/** A colleague in one law firm: somebody in two firms is two people with one mobile number. */
export interface Person {
  id: number
  lawfirm_id: number
  department_id: number
  name: string
  /** 1 male, 2 female. */
  gender: number
  mobile: string
  avatar: string
  duty_name: string
  /** 1 leads the firm, 2 is a partner, 3 is everybody else. */
  duty_level: number
  is_lawyer: boolean
  practice_year: number
  expertise_names: string[]
}

declare module '../firm.ts' {
  interface Firm {
    lawfirms: Lawfirm[]
    departments: Department[]
    branches: Branch[]
    people: Guarded<Person>
  }
}
