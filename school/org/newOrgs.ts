/*
 * Founds campuses, either on a person's own application or under an org that they lead. Both ways
 * end in foundCampus, which checks the details before it adds the org and then its fields,
 * sources, accounts and principal. An application's id is the id of the org itself, so the step
 * that fills it in finds the org by it and returns just that id.
 */
import type * as Api from '../../src/org/OrgApi/newOrgs';
import { LEAD } from '../common/family';
import { nextId } from '../common/lists';
import { engage, mobileOf } from '../common/people';
import { answer, placeIn, Refusal, type Routes } from '../common/routes';
import { addAccounts } from '../finance/accounts';
import { addFields } from '../resources/fields';
import type { School } from '../School';
import { leadOf } from './orgs';
import { addSources } from './sources';

interface Founding {
  infos: { name: string; tel: string; address: string };
  parent_id?: number;
  /** The principal. */
  user_name: string;
  mobile: string;
}

/** A new campus with its principal, who does everything there until others join. */
function foundCampus(school: School, { infos, parent_id, user_name, mobile }: Founding) {
  const { name, tel, address } = infos;
  if (!name || !tel || !address || !user_name) throw new Refusal('请填写完整的信息');
  const org_id = nextId(school, 'orgs');
  // Copies the named details one by one, so an id or parent_id that came inside infos never
  // reaches the new org.
  school.orgs.push({ id: org_id, type: 'campus', name, tel, address, parent_id });
  addFields(school, org_id);
  addSources(school, org_id);
  addAccounts(school, org_id);
  engage(school, org_id, { name: user_name, mobile, roles: [LEAD.campus, '教务', '老师'] });
  return org_id;
}

export const newOrgRoutes: Routes = {
  'POST /org/trial_application.json': answer<typeof Api.requestCreateOrgTrial>(
    (school, { name, infos }, { person }) => {
      // The number is that of the person logged in, not one from the request, so the campus
      // belongs to whoever applied.
      const { mobile } = person;
      return { trial_application_id: foundCampus(school, { infos, user_name: name, mobile }) };
    },
  ),
  'GET /org/first_trial_application/info': answer<typeof Api.getFirstTrialOrgInfo>(() => ({
    training_business_area: {
      title: '您的机构主要教什么？',
      list: ['美术', '音乐', '舞蹈', '编程', '体育', '书法', '口才', '学科', '其他'],
    },
    student_count: {
      title: '现在有多少学员？',
      list: ['50人以下', '50-200人', '200-500人', '500人以上'],
    },
    channel: {
      title: '您是怎么知道我们的？',
      list: ['同行推荐', '朋友圈', '网上搜索', '展会', '其他'],
    },
  })),
  'POST /org/fill_trial_application.json': answer<typeof Api.requestSubmitOtherOrgData>(
    (school, { trial_application_id }, { person }) => {
      const { org } = placeIn(school, person, trial_application_id);
      return { org: { id: org.id } };
    },
  ),
  'POST /org/v2/create_to_region.json': answer<typeof Api.requestCreateOrgToRegion>(
    (school, { parent_id, user_name, mobile, ...infos }, { person }) => {
      const { org, staff } = leadOf(school, person, parent_id);
      if (org.type === 'campus') throw new Refusal('校区下不能再新建校区');
      // Without a name or number in the request, the caller becomes the principal. An empty name
      // is not replaced by ?? and is refused in foundCampus, while an empty number falls back to
      // the caller's.
      foundCampus(school, {
        infos,
        parent_id,
        user_name: user_name ?? staff.name,
        mobile: mobile ? mobileOf(mobile) : person.mobile,
      });
    },
  ),
};
