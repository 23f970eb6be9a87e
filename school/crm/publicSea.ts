import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/crm/CrmApi';
import { now } from '../common/clock';
import { settings } from '../common/family';
import { answer, Refusal } from '../common/routes';
import type { Org, School } from '../School';
import { hasPaid, type LeadRecord, lastContact } from './leads';

declare module '../School' {
  interface School {
    /** When each org's leads go back to the public pool by themselves. */
    publicSeas: Map<number, Required<Api.PublicSeaSetting>>;
  }
}

const LONGEST = 99_999;

export const publicSeaOf = ({ publicSeas }: School, { id }: { id: Org['id'] }) =>
  publicSeas.get(id) ?? { auto_recycle: false, after_no_contact: 0, notify_before: 0 };

/** When a lead goes back to the pool, should nobody talk to them until then. */
const recycledAt = (school: School, lead: LeadRecord, days: number) =>
  lastContact(school, lead) + days * DAY;

/** Whether the follower has to hurry. */
export function willRecycle(school: School, lead: LeadRecord) {
  const { auto_recycle, after_no_contact, notify_before } = publicSeaOf(school, {
    id: lead.org_id,
  });
  return (
    auto_recycle &&
    !lead.ended &&
    recycledAt(school, lead, after_no_contact - notify_before) <= now()
  );
}

/** Whoever was left alone for too long goes back to the pool; who has paid, as won. */
export function recycleLeads(school: School) {
  for (const [org_id, { auto_recycle, after_no_contact: days }] of school.publicSeas) {
    if (!auto_recycle) continue;
    for (const lead of school.leads) {
      if (lead.org_id !== org_id || lead.ended) continue;
      const time = recycledAt(school, lead, days);
      if (time > now()) continue;
      const note = `超过${days}天未跟进，自动回收`;
      lead.ended = { as: hasPaid(school, lead) ? 'finished' : 'abandoned', time, note };
    }
  }
}

const isCount = (days: number) => Number.isInteger(days) && days > 0 && days <= LONGEST;

export const publicSeaRoutes = settings({
  'GET /crm/public_sea_setting': answer<typeof Api.getCrmPublicSeaSetting>(
    (school, _params, { org }) => ({ public_sea_setting: publicSeaOf(school, org) }),
  ),
  'POST /crm/public_sea_setting/update.json': answer<typeof Api.updateCrmPublicSeaSetting>(
    (school, { auto_recycle, ...days }, { org }) => {
      // Switched on for the first time, no lead may go at once.
      const after_no_contact = days.after_no_contact || 30;
      const notify_before = days.notify_before || Math.min(3, after_no_contact - 1);
      if (!isCount(after_no_contact)) throw new Refusal('保护期限不正确');
      if (!(notify_before < after_no_contact)) throw new Refusal('回收提醒时间要小于保护天数');
      const setting = { auto_recycle, after_no_contact, notify_before };
      school.publicSeas.set(org.id, setting);
      return { public_sea_setting: setting };
    },
  ),
});
