/*
 * Handles requests by support staff to see an org's data, which the org's lead reads and then
 * agrees to or refuses. Both routes go through requestOf for the lead check and the lookup. A
 * request without a result is still open, and setting the result closes it.
 */
import type * as Api from '../../src/org/OrgApi/support';
import { checkLead, leads } from '../common/family';
import { find } from '../common/find';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';

interface SupportRequest extends Api.AuthorizedApplication {
  id: number;
  org_id: number;
}
declare module '../School' {
  interface School {
    /** Support staff who ask to see an org's data. */
    supportRequests: SupportRequest[];
  }
}

export const sampleSupport = (): SupportRequest[] => [
  {
    id: 1,
    org_id: 3,
    support_user: { name: '售后小唐', mobile: '13900139000' },
    period_of_validity: 30,
  },
];

/**
 * The one added last wins when an org has several. Gives undefined when there is none.
 */
export const requestTo = ({ supportRequests }: School, org: Org) =>
  supportRequests.findLast(({ org_id }) => org_id === org.id);

function requestOf(school: School, { org, staff }: Caller, id: number) {
  checkLead(leads(staff, org));
  // Looked up within the caller's org, so an id is not enough to reach another org's request.
  return find(school, org, 'supportRequests', id);
}

export const supportRoutes: Routes = {
  'GET /org/authorized_application': answer<typeof Api.getAuthorizedApplication>(
    (school, { authorized_application_id }, caller) => {
      const request = requestOf(school, caller, authorized_application_id);
      // 'waiting' exists only in the reply. Stored as a result, it would make the request count as
      // dealt with.
      const { support_user, period_of_validity, result = 'waiting' } = request;
      return { authorized_application: { support_user, period_of_validity, result } };
    },
  ),
  'POST /org/deal_with_authorized_application.json': answer<
    typeof Api.requestDealAuthorizedApplication
  >((school, { authorized_application_id, result }, caller) => {
    const request = requestOf(school, caller, authorized_application_id);
    // A decision is final: once agreed or refused, a second answer changes nothing.
    if (request.result) throw new Refusal('此申请已处理');
    // Checked at run time because the type of a request's parameters doesn't bind what is sent.
    if (!['agreed', 'refused'].includes(result)) throw new Refusal('请选择是否授权');
    request.result = result;
  }),
};
