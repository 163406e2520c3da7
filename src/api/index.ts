import { AdminApi } from './admin'
import { ApproveApi } from './approve'
import { AuthApi } from './auth'
import { BaseEnumApi } from './base-enum'
import { BidApi } from './bid'
import { CasesApi } from './cases'
import { CategoryApi } from './category'
import { ChatgptApi } from './chatgpt'
import { ChatsApi } from './chats'
import { ClientApi } from './client'
import { CommonApi } from './common'
import { ConsultApi } from './consult'
import { ContactsApi } from './contacts'
import { CreationApi } from './creation'
import { CustomerApi } from './customer'
import { DailyApi } from './daily'
import { DatasearchApi } from './datasearch'
import { DialogApi } from './dialog'
import { DocApi } from './doc'
import { DocsApi } from './docs'
import { DutyApi } from './duty'
import { EsignApi } from './esign'
import { FinanceApi } from './finance'
import { FinancialApi } from './financial'
import { FlowApi } from './flow'
import { GroupApi } from './group'
import { KfWorkOrderApi } from './kf-work-order'
import { LawyerApi } from './lawyer'
import { LawyerDetailApi } from './lawyer-detail'
import { NoticeApi } from './notice'
import { OnlineConsultApi } from './online-consult'
import { OnlineConsultationApi } from './online-consultation'
import { OrderApi } from './order'
import { PaymentAccountApi } from './payment-account'
import { PersonnelApi } from './personnel'
import { PlanApi } from './plan'
import { ProgressApi } from './progress'
import { ProjectApi } from './project'
import { ProjectContactApi } from './project-contact'
import { ProjectTaskApi } from './project-task'
import { PropertyApi } from './property'
import { ProtocolApi } from './protocol'
import { PsoaddressApi } from './psoaddress'
import { QuestionApi } from './question'
import { RefundApi } from './refund'
import { RemindApi } from './remind'
import { ScheduleApi } from './schedule'
import { ServiceApi } from './service'
import { SmsApi } from './sms'
import { TakeOrderSetApi } from './take-order-set'
import { TodoApi } from './todo'
import { UserApi } from './user'
import { UserVipApi } from './user-vip'
import { UserVipTaskApi } from './user-vip-task'
import { WalletApi } from './wallet'
import { WorkTimeSetApi } from './work-time-set'

/** The server's areas, one object each. */
export const $api = {
  common: new CommonApi(),
  group: new GroupApi(),
  question: new QuestionApi(),
  service: new ServiceApi(),
  category: new CategoryApi(),
  project: new ProjectApi(),
  admin: new AdminApi(),
  schedule: new ScheduleApi(),
  remind: new RemindApi(),
  approve: new ApproveApi(),
  personnel: new PersonnelApi(),
  flow: new FlowApi(),
  plan: new PlanApi(),
  notice: new NoticeApi(),
  todo: new TodoApi(),
  doc: new DocApi(),
  daily: new DailyApi(),
  contacts: new ContactsApi(),
  psoaddress: new PsoaddressApi(),
  auth: new AuthApi(),
  duty: new DutyApi(),
  client: new ClientApi(),
  dialog: new DialogApi(),
  chats: new ChatsApi(),
  takeOrderSet: new TakeOrderSetApi(),
  user: new UserApi(),
  consult: new ConsultApi(),
  order: new OrderApi(),
  refund: new RefundApi(),
  progress: new ProgressApi(),
  workTimeSet: new WorkTimeSetApi(),
  financial: new FinancialApi(),
  lawyerDetail: new LawyerDetailApi(),
  creation: new CreationApi(),
  baseEnum: new BaseEnumApi(),
  lawyer: new LawyerApi(),
  customer: new CustomerApi(),
  protocol: new ProtocolApi(),
  chatgpt: new ChatgptApi(),
  userVip: new UserVipApi(),
  projectContact: new ProjectContactApi(),
  projectTask: new ProjectTaskApi(),
  kfWorkOrder: new KfWorkOrderApi(),
  OnlineConsultation: new OnlineConsultationApi(),
  OnlineConsult: new OnlineConsultApi(),
  sms: new SmsApi(),
  finance: new FinanceApi(),
  wallet: new WalletApi(),
  cases: new CasesApi(),
  property: new PropertyApi(),
  docs: new DocsApi(),
  datasearch: new DatasearchApi(),
  paymentAccount: new PaymentAccountApi(),
  bid: new BidApi(),
  esign: new EsignApi(),
  userVipTask: new UserVipTaskApi(),
}
