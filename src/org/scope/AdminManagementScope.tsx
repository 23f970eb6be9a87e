import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { chooseAction } from '../../common/choose';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { SelectLearningStationsModal } from '../../resources/SelectLearningStationsModal';
import type { Student } from '../../students/Student';
import {
  getStaffSubsetScope,
  requestAdminDeleteCourseOrStudent,
  requestAdminScopeSetCourses,
  requestAdminScopeSetLearningStation,
  requestAdminScopeSetStudents,
  requestChangeSubsetScope,
  type Scope,
  type StaffScope,
} from '../OrgApi/scope';
import { SelectAdminScopeCourseModal } from './SelectAdminScopeCourseModal';
import { type Subset, SubsetRows } from './SubsetRows';

interface Props {
  staff_id?: number;
  /** The campus, which is the one that the user works in. */
  child_org_id?: number;
  user_id?: number;
}

const idsOf = (rows: { id?: number }[]) => rows.flatMap(({ id }) => id ?? []);

/** What an academic admin looks after, and whether they see the rest. */
export default function AdminManagementScope({
  staff_id = 0,
  child_org_id: org_id = 0,
  user_id = 0,
}: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const loaded = useLoad(() => getStaffSubsetScope({ staff_id, org_id }));

  async function save(writing: Promise<void>) {
    await writing;
    loaded.reload();
  }
  const change = (changed: { scope: Scope } | { view_out_of_scope: boolean }) =>
    save(requestChangeSubsetScope({ user_id, org_id, ...changed }));
  const remove = ({ kind }: Subset, id: number) =>
    chooseAction(
      {
        删除: () =>
          save(requestAdminDeleteCourseOrStudent(kind, { user_id, org_id, [`${kind}_id`]: id })),
      },
      undefined,
      '删除',
    );

  /** What each scope but "all" consists of. */
  function subsetsOf(scope: StaffScope): Partial<Record<Scope, Subset>> {
    const { admin_students = [], admin_courses = [], admin_locations = [], location_type } = scope;
    return {
      subset_students: {
        kind: 'student',
        noun: '学员',
        rows: admin_students,
        choose: () =>
          jumpPage(navigation, 'select_student_list', {
            is_multiple: true,
            is_select_empty: true,
            students: admin_students,
            selectStudents: (students: Partial<Student>[]) =>
              save(requestAdminScopeSetStudents({ user_id, student_ids: idsOf(students) })),
          }),
      },
      subset_courses: {
        kind: 'course',
        noun: '课程',
        rows: admin_courses,
        async choose() {
          const chosen = await openModal(SelectAdminScopeCourseModal, {
            user_id,
            chosen: admin_courses,
          });
          if (chosen) save(requestAdminScopeSetCourses({ user_id, course_ids: idsOf(chosen) }));
        },
      },
      subset_locations: {
        kind: 'location',
        noun: location_type === 'venue' ? '场馆' : '教学点',
        rows: admin_locations,
        async choose() {
          const chosen = await openModal(SelectLearningStationsModal, {
            location_type,
            chosen: admin_locations,
          });
          if (!chosen) return;
          save(requestAdminScopeSetLearningStation({ user_id, location_ids: idsOf(chosen) }));
        },
      },
    };
  }

  return (
    <Page>
      <Loaded {...loaded}>
        {(data) => {
          const { subset_scope, show_subset_locations, can_view_out_of_scope } = data;
          const subsets = subsetsOf(data);
          const subset = subset_scope && subsets[subset_scope];
          const place = subsets.subset_locations?.noun;
          const options: [Scope, string][] = [
            ['all', '不限'],
            ['subset_students', '作为学管师，负责部分学员'],
            ['subset_courses', '作为课程主任，负责部分课程'],
          ];
          if (show_subset_locations) {
            options.push(['subset_locations', `作为${place}主任，负责部分${place}`]);
          }
          return (
            <Scroll>
              <FormNote>选择管理范围</FormNote>
              <Rows>
                {options.map(([scope, name]) => (
                  <OptionRow
                    key={scope}
                    name={name}
                    chosen={scope === subset_scope}
                    onPress={scope === subset_scope ? undefined : () => change({ scope })}
                  />
                ))}
              </Rows>
              {subset && (
                <>
                  <Rows>
                    <SwitchRow
                      label={`可查看（不可修改）范围外${subset.noun}`}
                      isOn={can_view_out_of_scope}
                      onChange={(view_out_of_scope) => change({ view_out_of_scope })}
                    />
                  </Rows>
                  <SubsetRows {...subset} onPress={(id) => remove(subset, id)} />
                </>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}
