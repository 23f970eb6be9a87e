/*
 * Builds the sections that a list of students can be narrowed by, out of two answers of the
 * server: the org's filter conditions and its card types. The hook starts loading both at once,
 * but hands back a function instead of an array, so the sections are put together at the moment of
 * asking, from whatever is known by then. A changed student tag makes it load again quietly.
 */
import { LOADING, type Loading, QUIETLY } from '../../app/api';
import { useEvent } from '../../app/events';
import type { CardType } from '../../cards/CardType';
import { requestOrgCardTypes } from '../../cards/CardTypeApi';
import { useLoad } from '../../common/load/useLoad';
import { type FilterConditions, getOrgStudentFilterConditions } from '../StudentApi/lists';
import type { FilterOptions, StudentFilterSection } from './StudentFilterSection';

/**
 * The name is both what is shown and what is sent: `['A', '']` becomes `[{ name: 'A', value: 'A'
 * }]`. No list at all gives an empty one, and `sectionsOf` then leaves that section out.
 */
const named = (names: string[] = []) =>
  names.filter(Boolean).map((name) => ({ name, value: name }));

const CLASS_STATE: StudentFilterSection = {
  title: '分班情况',
  type: 'select',
  key: 'class_state',
  options: [
    { name: '非在班', value: 4 },
    { name: '在班学员', value: 2 },
  ],
};

function sectionsOf(
  { channel_names, servers = [], student_tags, have_pause_student }: FilterConditions,
  card_types: CardType[],
  byClass: boolean,
): StudentFilterSection[] {
  // A member without an id or a name adds nothing, as `flatMap` dissolves the empty array.
  const managers = servers.flatMap(({ id, name }) => (id && name ? { name, value: id } : []));
  const sections: (StudentFilterSection | false)[] = [
    card_types.length > 0 && {
      title: '所购课卡',
      type: 'card_type',
      key: 'card_type',
      options: card_types,
    },
    byClass && CLASS_STATE,
    {
      title: '是否微信绑定',
      type: 'select',
      key: 'wechat_bind',
      options: [
        { name: '未绑定', value: 2 },
        { name: '已绑定', value: 1 },
      ],
    },
    { title: '年龄', type: 'age', key: 'age' },
    { title: '年级', type: 'grade', key: 'grade' },
    { title: '来源', type: 'multi_select', key: 'channel_names', options: named(channel_names) },
    { title: '学管师', type: 'multi_select', key: 'servers', options: managers },
    {
      title: '是否报课',
      type: 'select',
      key: 'card_state',
      options: [
        { name: '未报课', value: 1 },
        { name: '已报课', value: 2 },
        { name: '全部终止', value: 3 },
      ],
    },
    !!have_pause_student && {
      title: '是否休学',
      type: 'select',
      key: 'pause',
      options: [
        { name: '休学中', value: 1 },
        { name: '未休学', value: 2 },
      ],
    },
    { title: '标签', type: 'multi_select', key: 'tags', options: named(student_tags) },
  ];
  // Drops what a condition turned into `false`, and sections with nothing to choose from. Age and
  // grade have no `options` at all, so they stay.
  return sections.filter(
    (one) => one && !('options' in one && !one.options.length),
  ) as StudentFilterSection[];
}

/**
 * Both requests run side by side, and if one fails the whole fails.
 */
async function getConditions(loading?: Loading) {
  const [{ filter_conditions = {} }, { card_types = [] }] = await Promise.all([
    getOrgStudentFilterConditions(loading),
    requestOrgCardTypes({ pn: 0, cpp: 100 }, loading),
  ]);
  return { filter_conditions, card_types };
}

/**
 * What the org's students can be filtered by. It comes while the list does; whoever is faster, or
 * failed to get it, waits for it. What the server can't tell is left out. `byClass` also offers
 * whether they are in a class.
 */
export function useStudentFilters(byClass = false): FilterOptions {
  const { data, reload } = useLoad(() => getConditions(), { again: false });
  useEvent('student_tag_changed', () => void reload(undefined, QUIETLY));
  return async () => {
    // What has been loaded is used at once. Otherwise both are requested anew, and a failure
    // becomes `undefined`, so the sections that need no answer, such as age and grade, can still
    // be offered.
    const known = data ?? (await getConditions(LOADING).catch(() => undefined));
    return sectionsOf(known?.filter_conditions ?? {}, known?.card_types ?? [], byClass);
  };
}
