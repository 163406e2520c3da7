/*
 * Supplies the catalogue of AI tools: chat models under consultation, document tools under
 * assistant, and an empty searchTool list. The ids recur as model_id in the seeded dialogs, so
 * changing one here detaches those dialogs from their tool.
 */
import { host } from '../answer.ts'
import type { Seed } from '../firm.ts'

/**
 * Shared by several chat models; the file model spreads it and then turns net off, which leaves
 * this object unchanged.
 */
const talks = { image: true, file: true, reasoning: true, net: true }

const icon = (name: string) => `${host}/mini/static/imgs/icon-2.20.0/${name}-icon.png`

const seed: Seed = {
  aiTools: () => ({
    consultation: [
      { id: 1, name: '法律咨询', chat_type: 1, prv_content: '有问题，尽管问', button_option: talks },
      { id: 2, name: '案情分析', chat_type: 1, prv_content: '说说案情，越具体越好', button_option: talks },
      {
        id: 3,
        name: '文件问答',
        chat_type: 1,
        prv_content: '上传文件后提问',
        button_option: { ...talks, net: false },
      },
      { id: 4, name: '图片创作', chat_type: 2, prv_content: '描述您想要的画面', button_option: {} },
    ],
    assistant: [
      { id: 200, name: '文书起草', lawyer_icon: icon('create-contract') },
      { id: 201, name: '合同审查', lawyer_icon: icon('contract-check') },
      { id: 203, name: '文书修改', chat_type: 3, lawyer_icon: icon('contract-edit') },
      { id: 204, name: '要素式转换', lawyer_icon: `${host}/mini/static/imgs/2.30.10/doc-yaosushi-icon.svg` },
    ],
    searchTool: [],
  }),
}
export default seed
