/*
 * Keeps, for each org, which roles may look at their own teaching performance and which figures
 * they see there. An org without a record of its own gets the usual settings, and a record is
 * stored only once something is changed. The routes read and change these settings, while
 * `ownView` applies them to a caller.
 */
import type * as Api from '../../src/analysis/teacher_performance/TeacherPerformanceApi';
import type { ViewRange } from '../../src/analysis/teacher_performance/TeacherPerformanceApi';
import { manages, settings } from '../common/family';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { rolesOf } from '../org/hiring';
import type { Org, School } from '../School';

interface PerfSettings {
  org_id: number;
  /** The roles whose staff may look at their own performance. */
  roles: string[];
  /** What they see there. */
  range: ViewRange;
}
declare module '../School' {
  interface School {
    /**
     * This adds the type alone: the list itself has to be there before settings are looked up.
     */
    perfSettings: PerfSettings[];
  }
}

/** Teachers don't see money, unless the school wants it. */
const usual = () => ({
  roles: ['教务', '老师'],
  range: {
    teach_hour: true,
    teach_count: true,
    consume_class_hour: true,
    consume_amount: false,
    teach_student_count: true,
  },
});

function settingsOf({ perfSettings }: School, { id: org_id }: Org) {
  const own = perfSettings.find((one) => one.org_id === org_id);
  // `usual` builds new objects on each call, so changing the settings of one org can't change the
  // defaults of another.
  return own ?? { org_id, ...usual() };
}

/** The org's own, to be changed. */
function ownSettings(school: School, org: Org) {
  const settings = settingsOf(school, org);
  // The check is by identity: stored settings are found in the list, while fresh defaults are not
  // and get added. So an org never gets a second record from here.
  if (!school.perfSettings.includes(settings)) school.perfSettings.push(settings);
  return settings;
}

/** What somebody sees of their own performance, if they may look at it at all. */
export function ownView(school: School, { person, org, staff }: Caller): ViewRange | undefined {
  const { roles, range } = settingsOf(school, org);
  // Managers need no listed role. For others one matching role is enough, compared by name and not
  // by id.
  const may = manages(school, person, org) || staff.roles.some((role) => roles.includes(role));
  return may ? range : undefined;
}

export const perfSettingRoutes: Routes = settings({
  'GET /teacher_performance/setting': answer<typeof Api.getTeacherPerformanceSetting>(
    (school, _, { org }) => {
      const { roles, range } = settingsOf(school, org);
      return {
        self_view: rolesOf(org).map(({ id, name }) => ({
          role: { id, name },
          self_view: roles.includes(name),
        })),
        self_view_range: range,
        view_config: { consume_amount: true },
      };
    },
  ),
  'POST /teacher_performance/setting/self_view.json': answer<
    typeof Api.changTeacherPerformanceSettingSelfView
  >((school, { role_id, self_view }, { org }) => {
    const role = rolesOf(org).find(({ id }) => id === role_id);
    // Refused before `ownSettings` is called, so an unknown role doesn't store a record.
    if (!role) throw new Refusal('此角色不存在');
    const settings = ownSettings(school, org);
    // Taking the name out first keeps it from standing twice if the role is switched on again.
    const others = settings.roles.filter((name) => name !== role.name);
    settings.roles = self_view ? [...others, role.name] : others;
  }),
  'POST /teacher_performance/setting/view_range.json': answer<
    typeof Api.changTeacherPerformanceSettingViewRange
  >((school, wish, { org }) => {
    const { range } = ownSettings(school, org);
    for (const [key, isShown] of Object.entries(wish)) {
      // Only figures already in the range can be switched, so no foreign key gets in. Those not
      // mentioned keep their value, and anything but `true` hides one.
      if (!Object.hasOwn(range, key)) throw new Refusal('此数据不存在');
      range[key as keyof ViewRange] = isShown === true;
    }
    return range;
  }),
});
