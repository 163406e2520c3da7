/*
 * Derives a profile from each person the firm already holds, so the people must be seeded first.
 * Fields about legal practice stay empty or zero for those who are no lawyers. Variety comes from
 * remainders of the id, which keeps the values the same on every run.
 */
import { pinyin } from 'pinyin-pro'
import { host } from '../answer.ts'
import type { Seed } from '../firm.ts'
import type { Person } from '../records/people.ts'

/**
 * Only 1001 gets the long text of three lines, which leaves out the name.
 */
function introduce({ id, name, practice_year, expertise_names }: Person) {
  const fields = expertise_names.join('、')
  if (id !== 1001)
    return `${name}律师执业${practice_year}年，主要办理${fields}领域的案件，办案细致，沟通及时。`
  return `执业${practice_year}年，专注于${fields}。\n曾为多家建筑企业和制造业公司提供常年法律服务，代理的案件多次入选省律协典型案例。\n习惯先把事实理清，再谈策略；每个阶段都会告诉您进展和下一步。`
}

/**
 * The first character is read as a surname, since some have a reading of their own there.
 */
const lettersOf = (name: string) => pinyin(name, { toneType: 'none', surname: 'head', separator: '' })

const seed: Seed = {
  // For 1001 the remainder by 3 is 2, the third degree, and the remainder by 17 is 15, which makes
  // a response time of 19.
  profiles: ({ people }) =>
    people.map((person) => ({
      id: person.id,
      email: `${lettersOf(person.name)}@${person.lawfirm_id === 1 ? 'qilan' : 'yanxi'}.example`,
      // The youngest lawyer has not written anything yet.
      lawyer_introduce: person.is_lawyer && person.id !== 1018 ? introduce(person) : '',
      practice_number: person.is_lawyer
        ? `1${person.lawfirm_id === 1 ? 3301 : 3205}201010${person.id}88`
        : '',
      education_text: person.is_lawyer ? ['法学学士', '法学硕士', '法律硕士'][person.id % 3] : '',
      response_time: person.is_lawyer ? 4 + (person.id % 17) : 0,
      team_pics:
        person.department_id === 107
          ? ['lvshi-tuan', 'building'].map((name) => `${host}/mini/static/imgs/${name}-photo.png`)
          : [],
    })),
}
export default seed
