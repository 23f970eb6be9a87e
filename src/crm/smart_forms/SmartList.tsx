/*
 * Lists the forms in pages of 15, opens one when its row is pressed and offers a button to add
 * another. Opening passes on just the id, so the detail page loads the form itself.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getSmartFormList } from '../CrmApi/smartForms';
import type { SmartFormRow } from './SmartForm';
import { SmartFormCell } from './SmartFormCell';

/** The forms that bring the campus its leads. */
export default function SmartList() {
  const navigation = useNavigation();
  const list = usePagedList({
    load: getSmartFormList,
    rows: ({ smart_forms = [] }) => smart_forms,
    // A row has no id of its own: it's the form inside that identifies it.
    id: ({ smart_form }: SmartFormRow) => smart_form.id,
    open: ({ smart_form }) =>
      jumpPage(navigation, 'smart_detail', { smart_form_id: smart_form.id }),
    size: 15,
  });
  // No smart_form goes along, which is what makes the editor start a new one.
  const add = () => jumpPage(navigation, 'create_or_update_smart_form');
  return (
    <Page right={<IconButton icon={Plus} label="增加智能表单" onPress={add} />}>
      <PagedList {...list} row={SmartFormCell} empty="暂无数据" />
    </Page>
  );
}
