/*
 * Makes a single invoice request, with the title and bank details of one client and the first
 * order for one service. Clients, catalogue and orders must all be in the firm before it runs.
 */
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'

const seed: Seed = {
  invoiceRequests({ orders, clients, serviceCatalogue }) {
    const company = clients.find(({ name }) => name === '绍兴越陌纺织有限公司')!
    const service = serviceCatalogue.find(({ name }) => name === '企业常年法律顾问')!
    // A catalogue service that nobody ordered would make `order.id` below throw.
    const order = orders.find(({ service_id }) => service_id === service.id)!
    return [
      {
        id: 7701,
        order_id: order.id,
        status: 1,
        create_time: ago(1, 'day').format('YYYY-MM-DD HH:mm'),
        comment: '',
        header_type: '企业单位',
        invoice_type: '增值税专用发票',
        invoice_method: '纸质发票',
        company_name: company.name,
        company_tax: '91330602MA2J5K7P3X',
        opening_bank: company.deposit_bank,
        bank_no: company.bank_account.replaceAll(' ', ''),
        email: '',
        is_paper: true,
      },
    ]
  },
}
export default seed
