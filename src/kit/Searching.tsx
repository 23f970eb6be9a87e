/*
 * A search bar that opens a search over classes. `useSearch` holds the state: its `show` is called
 * from the bar, and everything it returns is spread into the search view, which draws the rows.
 * Pressing a found class only toasts its name.
 */
import { toast } from '../app/NativeUtils/feedback';
import { getSearchClassesOpen } from '../classes/ClassApi';
import { CommonClassInfoView } from '../classes/CommonClassInfoView';
import type { SchoolClass } from '../classes/SchoolClass';
import { SearchBar } from '../common/controls/SearchBar';
import { CommonSearchView } from '../common/search/CommonSearchView';
import { useSearch } from '../common/search/useSearch';

/**
 * Defined outside the component so that its identity stays the same between renders; a new
 * function each time would make React remount the rows.
 */
const ClassCell = ({ item }: { item: SchoolClass }) => <CommonClassInfoView classInfo={item} />;

export function Searching() {
  // An empty keyword gives an empty list without asking the server.
  const search = useSearch(async (kw) => (kw ? (await getSearchClassesOpen({ kw })).classes : []));
  return (
    <>
      <SearchBar title="搜索班级" onSearch={search.show} onFilter={() => toast('筛选')} />
      <CommonSearchView
        {...search}
        placeholder="搜索班级"
        row={ClassCell}
        id={(row) => row.id}
        open={(row) => toast(row.name)}
      />
    </>
  );
}
