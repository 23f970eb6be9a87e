/*
 * Lists contacts page by page in one of two modes, chosen by is_relation. Normally a press opens
 * the contact's page, and a search runs beside the list with its own paging. In the picking mode a
 * press links the contact to the given student and then leaves the page. Each mode is a component
 * of its own, so each calls its own set of hooks.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask, tell } from '../../common/ask';
import { SearchBar } from '../../common/controls/SearchBar';
import { useSubmit } from '../../common/form/useSubmit';
import { countRows } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import {
  editWechatWorkContactLink,
  getWechatWorkContacts,
  type WechatWorkContact,
} from '../WechatWorkApi';
import { ContactCell, ContactToLink } from './ContactCell';

/**
 * The student and user fields matter only while picking; the plain list ignores them.
 */
interface Props {
  /** To pick the one that belongs to a student. */
  is_relation?: boolean;
  student_id?: number;
  student_name?: string;
  /** Whose friends count first. */
  user_id?: number;
}

/**
 * Identifies rows in the list and is also the id sent when opening or linking. A row without a
 * contact gives an empty string.
 */
const idOf = ({ contact }: WechatWorkContact) => contact?.external_userid ?? '';
const SEARCH = '搜索企微好友';

/** Parents and others whom the staff knows in WeChat Work. */
export default function WechatWorkContacts({ is_relation, ...student }: Props) {
  return is_relation ? <ToLink {...student} /> : <All />;
}

function All() {
  const navigation = useNavigation();
  const list = usePagedList({
    // The keyword stays empty here because typed words go through the separate search below, so
    // searching leaves this list as it is.
    load: (paging, loading) => getWechatWorkContacts({ ...paging, kw: '' }, loading),
    rows: ({ list = [] }) => list,
    id: idOf,
    open: (row) =>
      jumpPage(navigation, 'wechat_work_contact_detail', { external_userid: idOf(row) }),
  });
  // Returns bare rows, with an empty array when the answer has no list.
  const search = useSearch(
    async (kw, paging) => (await getWechatWorkContacts({ ...paging, kw })).list ?? [],
    { paged: true },
  );
  // While another page is waiting this is 0 and the title has no number. Once the last page is in,
  // 12 rows give 企微好友(12); an empty list is 0 again and keeps the plain title.
  const count = list.next ? 0 : countRows(list.groups); // nobody knows it before the last page
  return (
    <Page title={count ? `企微好友(${count})` : '企微好友'}>
      <SearchBar title={SEARCH} onSearch={search.show} />
      <PagedList {...list} row={ContactCell} textAt={72} empty="暂无数据" />
      <CommonSearchView
        {...search}
        placeholder={SEARCH}
        row={ContactCell}
        id={idOf}
        open={list.open}
      />
    </Page>
  );
}

function ToLink({ student_id = 0, student_name = '', user_id = 0 }: Props) {
  const goBack = useGoBack();
  // The order matters: first the check for an existing link, then the question, then the request,
  // and only then the way back. A refusal or a failed request keeps the list open for another
  // choice.
  const link = useSubmit(async (row: WechatWorkContact) => {
    const { contact: { name = '' } = {}, relationships: { linked_students = [] } = {} } = row;
    // Judged by the students that came with the row, so a repeated pick ends with a message and
    // sends nothing.
    if (linked_students.some(({ id }) => id === student_id)) {
      return tell('', { message: `「${student_name}」已关联「${name}」` });
    }
    if (!(await ask('', { message: `确定将「${student_name}」关联「${name}」?` }))) return;
    await editWechatWorkContactLink({ student_id, external_userid: idOf(row), link: true });
    goBack();
  });
  // user_id goes along with every page, as the paging fields change from call to call but it must
  // not.
  const list = usePagedList({
    load: (paging, loading) => getWechatWorkContacts({ ...paging, kw: '', user_id }, loading),
    rows: ({ list = [] }) => list,
    id: idOf,
    open: link,
  });
  return (
    <Page title="选择要关联的企微好友">
      <PagedList {...list} row={ContactToLink} textAt={72} empty="暂无数据" />
    </Page>
  );
}
