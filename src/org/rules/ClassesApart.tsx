/*
 * Lists the classes with settings of their own and lets the user add, edit or remove one. It knows
 * nothing of the settings themselves: the caller passes the requests and the function that opens a
 * class, so lesson charges and notices can share it. After adding or removing, the list is loaded
 * again instead of being patched.
 */
import { use } from 'react';
import type { Loading } from '../../app/api';
import { useModal } from '../../app/useModal';
import { SelectClassModal } from '../../classes/SelectClassModal';
import { chooseAction } from '../../common/choose';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Fixed } from '../../common/load/Fixed';
import { useLoad } from '../../common/load/useLoad';

interface Props<Row> {
  load: (loading: Loading) => Promise<{ classes?: Row[] }>;
  add: (params: { class_id: number }) => Promise<void>;
  remove: (params: { class_id: number }) => Promise<void>;
  /** Also for whoever only looks at them. */
  open: (row: Row) => void;
}

/** The classes that have rules of their own instead of the org's; nothing while there are none. */
export function ClassesApart<Row extends { id: number; name: string }>({
  load,
  add,
  remove,
  open,
}: Props<Row>) {
  // The hooks come before the early return below, since React needs them in the same order in each
  // render.
  const openModal = useModal();
  const { data, reload, latest } = useLoad(load);
  const { classes = [] } = data ?? {};
  const isFixed = use(Fixed);
  if (!classes.length) return null;

  // For whoever may edit; where the settings are fixed, a tap skips this menu and opens the row
  // directly.
  const openMenu = (row: Row) =>
    row.id &&
    chooseAction({
      编辑: async () => {
        // Editing starts from what latest() gives, not from the row on the screen, whose settings
        // may have been changed on the page opened before. A class that is no longer in it isn't
        // opened.
        const fresh = (await latest())?.classes?.find(({ id }) => id === row.id);
        if (fresh) open(fresh);
      },
      删除: async () => {
        await remove({ class_id: row.id });
        reload();
      },
    });
  async function addClass() {
    // Classes already in the list are hidden from the choice, so none is added twice.
    const hidden_ids = classes.map(({ id }) => id);
    const chosen = await openModal(SelectClassModal, { hidden_ids });
    if (!chosen) return;
    await add({ class_id: chosen.id });
    reload();
  }

  return (
    <>
      <FormNote>以下班级使用独立配置</FormNote>
      <Rows>
        {classes.map((row) => (
          <ListRow
            key={row.id}
            name={row.name}
            onPress={() => (isFixed ? open(row) : openMenu(row))}
          />
        ))}
        <AddRow title="增加班级" onPress={addClass} />
      </Rows>
    </>
  );
}
