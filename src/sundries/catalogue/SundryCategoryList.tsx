/*
 * Shows the categories of goods and lets them be made, renamed, filled with goods, deleted and
 * dragged into order. A tap on a row opens the menu that leads to the first four but making;
 * `read_only` takes that tap away. Changes go to the server first and are then read back with
 * `reload`, except for dragging, which shows its result before the request is sent.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { LOADING } from '../../app/api';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { AddRow } from '../../common/controls/AddRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { DragRows } from '../../common/list/DragRows';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { pickOf } from '../choose/SundryInstancePick';
import type { SundryCategory } from '../Sundry';
import {
  getOrgSundries,
  getSundryCategoryList,
  requestChangeSundryCategorySort,
  requestDelegateSundryCategory,
  requestEditSundryCategory,
} from '../SundryApi';

const idOf = ({ id }: SundryCategory) => id;

/** The categories of goods, in the order in which lists show them. */
export default function SundryCategoryList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const loaded = useLoad(getSundryCategoryList);
  const { reload, change } = loaded;

  // Makes a category when called without one, and renames it otherwise. An id decides about the
  // title of the dialog and about what is sent.
  const edit = ({ id, name }: Partial<SundryCategory> = {}) =>
    openModal(CommonAlertInput, {
      title: id ? '编辑分类' : '创建分类',
      text: name,
      placeholder: '分类名',
      async onConfirm(typed, closeModal) {
        // `length` counts UTF-16 units, so an emoji can use up two of the ten. The dialog stays
        // open for another try.
        if (typed.length > 10) return toast('最多输入10个字');
        // Without an id the key is left out altogether, which is how the server knows to make a
        // new category.
        await requestEditSundryCategory({ name: typed, ...(id && { sundry_category_id: id }) });
        // Comes after the request: if that fails, the dialog stays open with what was typed.
        closeModal();
        reload();
      },
    });
  async function chooseGoods({ id }: SundryCategory) {
    // This order brings all goods of the category at once, without paging. The whole set is
    // needed, as saving the selection takes the category away from goods that aren't in it.
    const given = { sundry_category_id: id, order_by_sundry_category: 1 } as const;
    const { sundries } = await getOrgSundries(given, LOADING);
    jumpPage(navigation, 'select_sundries_group_list', {
      sundries: sundries.map(pickOf),
      is_batch_set_category: true,
      will_set_category_id: id,
    });
  }
  async function remove({ id }: SundryCategory) {
    const message = '删除后,此分类下的杂费的分类设置为空';
    if (!(await ask('确认要删除此分类？', { message }))) return;
    await requestDelegateSundryCategory({ sundry_category_id: id });
    reload();
  }
  async function reorder(list: SundryCategory[]) {
    // Puts the rows in their new order at once, so that they don't wait for the server.
    change(() => ({ list }));
    // The ids of the whole list are sent, not just the one that moved: dragging 3 to the front of
    // 1, 2, 3 sends 3, 1, 2. A failure is swallowed so that the reload below still runs and brings
    // back the order that is stored.
    await requestChangeSundryCategorySort({ sundry_category_ids: list.map(idOf) }).catch(() => {});
    reload(); // another drag may have gone through meanwhile
  }

  const openMenu = (category: SundryCategory) =>
    chooseAction({
      修改: () => edit(category),
      批量设置杂费为此分类: () => chooseGoods(category),
      删除: () => remove(category),
    });

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ list = [], read_only }) => (
          <Scroll>
            {list.length > 0 && !read_only && (
              <Text style={styles.hint}>长按拖动右边可调整排序</Text>
            )}
            <DragRows
              items={list}
              idOf={idOf}
              onMoved={reorder}
              row={(category, handle) => (
                <Row onPress={read_only ? undefined : () => openMenu(category)}>
                  <Text style={styles.name} numberOfLines={1}>
                    {category.name}
                  </Text>
                  {handle}
                </Row>
              )}
            />
            <Rows>
              <AddRow title="添加分类" onPress={() => edit()} />
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}

const styles = StyleSheet.create({
  hint: { ...text.small, paddingHorizontal: space.text, paddingBottom: 8, textAlign: 'right' },
  name: { ...text.row, flex: 1 },
});
