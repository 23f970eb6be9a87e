/*
 * Lists the org's student sources and lets the user add or delete them. Both changes go to the
 * server first and then reload the list, so what is on screen comes from the server's reply and
 * isn't patched locally. The server's `can_edit` decides whether a row offers deletion or just
 * says that it can't be changed.
 */
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import {
  getOrgStudentSource,
  requestAddStudentSource,
  requestDeleteStudentSource,
} from '../OrgApi/sources';

/** The names under which the org records where its students come from. */
export default function StudentSourceConfig() {
  const openModal = useModal();
  const loaded = useLoad(getOrgStudentSource);

  const add = () =>
    openModal(CommonAlertInput, {
      title: '请输入新的来源名称',
      placeholder: '输入新的来源',
      // The sheet closes only after the request succeeds. A refusal, such as a name that exists
      // already, skips both lines below and leaves the sheet open for another name.
      async onConfirm(source, closeModal) {
        await requestAddStudentSource({ source });
        closeModal();
        loaded.reload();
      },
    });

  // Sources are deleted by name, not by an id, which is also why the name can serve as the row's
  // key.
  async function remove(source: string) {
    // Reached from the action menu, so a deletion takes two deliberate steps; declining here sends
    // nothing.
    if (!(await ask('确认删除'))) return;
    await requestDeleteStudentSource({ source });
    loaded.reload();
  }

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ sources = [] }) => (
          <Scroll>
            <Rows>
              {sources.map(({ name, can_edit }) => (
                <ListRow
                  key={name}
                  name={name}
                  value={!can_edit && '不可更改'}
                  hideArrow
                  onPick={can_edit ? () => chooseAction({ 删除: () => remove(name) }) : undefined}
                />
              ))}
              <AddRow title="新增来源" onPress={add} />
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
