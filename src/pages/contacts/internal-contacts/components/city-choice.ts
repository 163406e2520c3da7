import { pick } from '@/utils/picker'

/** One kind of office in one city, as the directory's pages hand it on. */
export interface DirectoryParams {
  name: string
  code: number
  /** Empty until the user has chosen one. */
  default_city: string
}

export const cityChosen = 'directory-city'

export const pickCity = (directory: DirectoryParams) =>
  pick('/pages/contacts/internal-contacts/internal-contacts-select-city', cityChosen, directory)
