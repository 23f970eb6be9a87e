/*
 * Shows the management scope of one staff member at a campus and writes each change at once. The
 * loaded scope goes through `useSubsets`, and the subset that matches the current `subset_scope`
 * is listed below the options, with a switch for seeing what lies outside it. Choosing an option,
 * flipping the switch, picking members and deleting an entry all end in `save`. It reloads after
 * the write, so the page shows what the server holds and keeps no copy of its own.
 */
import { Page } from '../../app/Page';
import { chooseAction } from '../../common/choose';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getStaffSubsetScope,
  requestAdminDeleteCourseOrStudent,
  requestChangeSubsetScope,
  type Scope,
  type ScopeKind,
} from '../OrgApi/scope';
import { SubsetRows } from './SubsetRows';
import { useSubsets } from './useSubsets';

interface Props {
  /**
   * Used for reading the scope, while the writes go by `user_id`; the page needs both.
   */
  staff_id?: number;
  /** The campus, which is the one that the user works in. */
  child_org_id?: number;
  user_id?: number;
}

/** What an academic admin looks after, and whether they see the rest. */
export default function AdminManagementScope({
  staff_id = 0,
  child_org_id: org_id = 0,
  user_id = 0,
}: Props) {
  const loaded = useLoad((loading) => getStaffSubsetScope({ staff_id, org_id }, loading));
  // Takes a request that is already under way. If it rejects, the reload is not reached and the
  // page keeps the data it had.
  async function save(writing: Promise<void>) {
    await writing;
    loaded.reload();
  }
  const subsetsOf = useSubsets(user_id, save);

  // Sends the two ids and the one setting that changed, never both settings together.
  const change = (changed: { scope: Scope } | { view_out_of_scope: boolean }) =>
    save(requestChangeSubsetScope({ user_id, org_id, ...changed }));
  // `kind` makes the name of the key: a course with id 7 gives `{ user_id, org_id, course_id: 7
  // }`. Nothing is sent until 删除 is chosen.
  function openEntry(kind: ScopeKind, id: number) {
    const entry = { user_id, org_id, [`${kind}_id`]: id };
    const remove = () => save(requestAdminDeleteCourseOrStudent(kind, entry));
    chooseAction({ 删除: remove });
  }

  return (
    <Page>
      <Loaded {...loaded}>
        {(data) => {
          const { subset_scope, show_subset_locations, can_view_out_of_scope } = data;
          const subsets = subsetsOf(data);
          // Falsy when no scope is set or when it is 'all'; then neither the switch nor the member
          // rows are drawn.
          const subset = subset_scope && subset_scope !== 'all' && subsets[subset_scope];
          // Taken from the sites' subset whatever scope is in force, because the last option needs
          // the word even when it isn't chosen.
          const place = subsets.subset_locations.noun;
          // The option for sites must stay last: `slice(0, -1)` below drops it when sites are not
          // to be shown.
          const options: [Scope, string][] = [
            ['all', '不限'],
            ['subset_students', '作为学管师，负责部分学员'],
            ['subset_courses', '作为课程主任，负责部分课程'],
            ['subset_locations', `作为${place}主任，负责部分${place}`],
          ];
          return (
            <Scroll>
              <FormNote>选择管理范围</FormNote>
              <Rows>
                {(show_subset_locations ? options : options.slice(0, -1)).map(([scope, name]) => (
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
                  <SubsetRows {...subset} onPress={(id) => openEntry(subset.kind, id)} />
                </>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}
