/** One named number of an office. */
export interface OfficePhone {
  id: number
  name: string
  phone: string
}

/** A police, procuratorate or court office of the directory. */
export interface AuthorityOfficeRecord {
  id: number
  name: string
  address: string
  /** Ready to show. */
  distance: string
  longitude: number | string
  latitude: number | string
  province: string
  city: string
  area: string
  contact: OfficePhone[]
}
