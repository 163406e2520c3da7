/*
 * Gives a component one function that leads from a party to a page about it. Only a company with
 * an id is looked up; a record with an `orgid` opens that company's page, and whatever else is
 * known only by name goes to the search tool.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { CaseParty } from '@/api/case-record'
import { config } from '@/config'
import { pageUrl } from '@/platform/pages'
import { useReading } from '@/utils/mixins/use-reading'
import { $navigateTo } from '@/utils/navigator'
import { openTool } from '@/utils/open-tool'
import type { StepToast } from '@/utils/page-toast'

const company = 2

/** Opens what the service's hosted pages know of a party: a company's record, or a search for the name. */
export function useCompanySearch(toast: Readonly<Ref<StepToast | null>>) {
  const read = useReading(toast)

  function openCompany(orgid: string) {
    const address = `${config.companySearchH5Url}h5/#/companyDetail?id=${orgid}&topHeight=44&nohead=true`
    $navigateTo({
      url: pageUrl('/pages/ai/tools-h5', { url: address, needHeader: 'need', headerTitle: '企业信息' }),
    })
  }

  return async function search({ id, name, type }: CaseParty) {
    if (type !== company || !id) return openTool('company-search', { keyword: name })
    const info = await read($api.client.baseInfo({ id }), '获取数据中...')
    // Without an answer nothing opens, not even the search.
    if (!info) return
    const orgid = info.ths_info?.orgid
    if (orgid) openCompany(orgid)
    else openTool('company-search', { keyword: name })
  }
}
