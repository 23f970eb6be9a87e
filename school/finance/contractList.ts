/*
 * Lists an org's contracts and takes its company through certification, which signing online
 * depends on. The company starts out absent, is stored with just a name on application, and
 * becomes certified when the button on the linked page is pressed. Until then the application can
 * be cancelled or made anew under another name; after that both routes leave it alone.
 */
import type * as Api from '../../src/finance/ContractApi';
import type { Certification, Contract } from '../../src/finance/ContractApi';
import { stocks } from '../common/family';
import { heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, Refusal, writtenBy } from '../common/routes';
import type { ContractRecord } from '../orders/contracts';
import type { Org, School } from '../School';
import { linkOf, type WebPage } from '../web/webPages';

declare module '../School' {
  interface Org {
    /** The company that signs its contracts, once it is certified. */
    company?: { name: string; certified?: boolean };
  }
}

/** How many contracts an org may start. */
const QUOTA = 100;

/**
 * An order without a student gives no note about the signer, instead of one with a gap in it.
 */
const contractRow = ({
  id,
  title,
  order,
  signer_mobile,
  time,
  status,
}: ContractRecord): Contract => ({
  id,
  title,
  person_actor_note: order.student && `${order.student.name}的家长 ${signer_mobile}`,
  signer_mobile,
  create_time: time,
  status,
});

/** Where a company has itself certified. */
function certificationPage(org: Org): WebPage {
  // Read when the page is made, which may be after the application was withdrawn or completed.
  // Either case gets a closing text without a button.
  const { company } = org;
  const lines = [`公司：${company?.name ?? '申请已撤销'}`];
  if (!company || company.certified)
    return { title: '企业认证', lines: [...lines, '可以回到App了。'] };
  return {
    title: '企业认证',
    lines: [...lines, '确认后，机构即可在线签署合同。'],
    buttons: {
      确认认证() {
        org.company = { ...company, certified: true };
      },
    },
  };
}

/** A certification that is under way. */
function certification(school: School, org: Org, request: Request): Certification | undefined {
  // Undefined means that nothing is under way, either because no company applied or because it is
  // already certified. The list relies on this for have_in_progress_auth.
  const { id, company } = org;
  if (!company || company.certified) return;
  const url = linkOf(request, school, `certification of ${id}`, () => certificationPage(org));
  return { id, company_name: company.name, certification_url: url, auth_url: url };
}

export const contractRoutes = writtenBy(stocks, {
  'GET /contract/list': answer<typeof Api.getContractList>(
    (school, { status, ...paging }, { org }, request) => {
      // The quota is reckoned from all of the org's contracts, not from the status asked for.
      // Revoked ones don't use it up: five contracts, two of them revoked, leave 97.
      const own = school.contracts.filter(heldBy(school, org));
      const wanted = own.filter((one) => status === 'all' || one.status === status);
      const begun = certification(school, org, request);
      return {
        remain_contract_count: QUOTA - own.filter((one) => one.status !== 'revoked').length,
        contract_open: !!org.company?.certified,
        have_in_progress_auth: !!begun,
        auth_url: begun?.auth_url,
        company_name: org.company?.name,
        contracts: page(wanted.toReversed(), paging).map(contractRow),
      };
    },
  ),
  'POST /contract/generate/certification_url.json': answer<
    typeof Api.requestGenerateContractCertification
  >((school, { company_name, org_id }, { org }, request) => {
    // The org sent must be the one the caller is working in, so a screen left open on another org
    // can't apply for the wrong one.
    if (org_id !== org.id) throw new Refusal('请切换到该校区访问');
    if (!company_name) throw new Refusal('请输入公司名称');
    if (org.company?.certified) throw new Refusal('机构已完成认证');
    // Must be stored before the next line, as certification finds nothing under way without a
    // company. An earlier uncertified name is replaced.
    org.company = { name: company_name };
    const corp_authorize = certification(school, org, request);
    return { certification_url: corp_authorize?.certification_url, corp_authorize };
  }),
  'POST /contract/certification_cancel.json': answer<typeof Api.requestCancelContractCertification>(
    (_school, _, { org }) => {
      // Only a pending application is dropped. For a certified company the request changes nothing
      // and raises no error.
      if (!org.company?.certified) org.company = undefined;
    },
  ),
});
