/*
 * Lists the firm's fields of law that have a code, narrowed by a search on their names, each with
 * a picture and a background colour.
 */
import { host } from '../answer.ts'
import { searched, type Calls } from '../area.ts'

/**
 * Keyed by the option's name, so a renamed option falls back to the general picture.
 */
const pictures: Record<string, string | undefined> = {
  合同纠纷: 'contract',
  婚姻家事: 'party',
  继承: 'book',
  劳动争议: 'id-card',
  工伤: 'injury',
  交通事故: 'traffic',
  刑事辩护: 'police',
  经济犯罪: 'fraud',
  建设工程: 'building',
  房地产: 'door',
  公司治理: 'company',
  并购重组: 'join-group',
  商标: 'trademark',
  著作权: 'authorship',
  专利: 'patent',
  金融: 'lixi',
  保险: 'insurance',
  海事海商: 'harbour',
  国际贸易: 'trade',
  数据合规: 'personal-data',
}
/**
 * Chosen by the remainder of the code: 7 leaves 2 of 5 and gets the third colour, the same at each
 * request.
 */
const colours = ['#ecf2fe', '#fef3eb', '#e9faef', '#fefae7', '#feeaea']

export const calls: Calls = {
  /** The fields of law in which questions are asked. */
  '/v1/user/app/category/get_all_incident': ({ search }, { firm }) =>
    searched(
      firm.options.expertise.filter(({ code }) => code),
      search,
      ({ name }) => [name],
    ).map(({ code, name }) => ({
      code,
      name,
      icon: `${host}/mini/static/imgs/${pictures[name] ?? 'susongfei'}-fill.png`,
      background_color: colours[code % colours.length],
    })),
}
