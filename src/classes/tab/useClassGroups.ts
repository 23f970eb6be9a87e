import type { Loading } from '../../app/api';
import { LocalizedString } from '../../app/LocalizationUtils';
import { getLocalCache, setLocalCache } from '../../app/NativeUtils/store';
import { chooseAction } from '../../common/choose';
import { useLoad } from '../../common/load/useLoad';
import {
  type GroupedClasses,
  type GroupType,
  getClassesGroupByCourse,
  getClassesGroupByLearningStation,
  getClassesGroupByTeacher,
} from '../ClassApi';

const GROUPINGS = {
  course: { name: '课程', option: '按课程分组', load: getClassesGroupByCourse },
  teacher: { name: '老师', option: '按老师分组', load: getClassesGroupByTeacher },
  learning_station: {
    name: '教学点',
    option: '按教学点分组',
    load: getClassesGroupByLearningStation,
  },
};

/** What classes are grouped by: "课程". */
export const groupingName = (by: GroupType) =>
  LocalizedString((GROUPINGS[by] ?? GROUPINGS.course).name);

interface Shown extends GroupedClasses {
  by: GroupType;
}

/** Groups in the way that is wished for, or else in the first one that the user may choose. */
async function loadGroups(by: GroupType, loading: Loading): Promise<Shown> {
  const reply = await (GROUPINGS[by] ?? GROUPINGS.course).load(loading);
  const { group_by_params: allowed = [] } = reply;
  return !allowed.length || allowed.includes(by) ? { ...reply, by } : loadGroups(allowed[0], true);
}

/** The open classes of an org in groups. How the user groups them is kept on the phone. */
export function useClassGroups(org_id: number) {
  const key = `selected_group_${org_id}` as const;
  const stored = (getLocalCache(key) || 'course') as GroupType;
  const groups = useLoad<Shown, GroupType | undefined>(
    (loading, by): Promise<Shown> => loadGroups(by ?? groups.data?.by ?? stored, loading),
  );

  function chooseGrouping(allowed: GroupType[]) {
    const ways = allowed.filter((by) => by in GROUPINGS);
    const choice = (by: GroupType) => () => {
      setLocalCache(key, by);
      groups.reload(by);
    };
    chooseAction(
      Object.fromEntries(ways.map((by) => [LocalizedString(GROUPINGS[by].option), choice(by)])),
    );
  }
  return { ...groups, chooseGrouping };
}
