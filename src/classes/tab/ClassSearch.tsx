/*
 * Finds classes by keyword, page by page, and switches between open and closed ones inside the
 * same search view. The parent opens it through the ref handle. A request reads the wanted kind
 * from a ref, and its reply sets the state that draws the tag, so the two may differ while a
 * request runs. Rows are classes, or one extra row that counts closed matches and repeats the
 * search for them when pressed.
 */
import Search from 'lucide-react-native/icons/search';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { icon, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Tag } from '../../common/controls/Tag';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { getClassesSearch } from '../ClassApi';
import { ClassCell } from '../ClassCell';
import type { SchoolClass } from '../SchoolClass';

export interface ClassSearchHandle {
  show: () => void;
}

/** Among the open classes found, one row for all the closed ones. */
interface ClosedMatches {
  closed_matches: number;
}
type Found = SchoolClass | ClosedMatches;
const isClass = (row: Found): row is SchoolClass => 'id' in row;

/**
 * A page with this many classes counts as full. The extra row is filtered out before counting, so
 * a first page of 21 rows with 20 classes still passes.
 */
const PAGE = 20;
/** Where the row of the closed ones stands, if so many are found. */
const PLACE = 10;

/** The search over the classes tab: open classes first, then on demand the closed ones. */
export function ClassSearch({ ref }: { ref: Ref<ClassSearchHandle> }) {
  const [isClosed, setClosed] = useState(false);
  /** Whether the closed ones are searched. `isClosed`, which is shown, follows with the reply. */
  const wanted = useRef(false);

  const search = useSearch<Found>(
    async (kw, paging) => {
      if (!kw) return [];
      // Remembered before the await, since the ref may change while the reply is on its way.
      const closed = wanted.current;
      try {
        const reply = await getClassesSearch({ kw, ...paging, closed: closed ? '1' : '0' });
        const rows: Found[] = reply.list ?? [];
        const { find_closed_class_count: closed_matches = 0 } = reply;
        // A reply to a kind no longer wanted leaves the tag alone.
        if (wanted.current === closed) setClosed(closed);
        // The extra row belongs to the first page of open classes, and only if there are closed
        // matches.
        if (closed || paging.pn || !closed_matches) return rows;
        // With 20 classes the row lands at index 10; with 3 the index is clamped to the length, so
        // it comes last.
        return rows.toSpliced(PLACE, 0, { closed_matches });
      } catch (error) {
        // After a failed switch, later pages must ask for the kind still on show.
        wanted.current = isClosed;
        throw error;
      }
    },
    { paged: (rows) => rows.filter(isClass).length === PAGE, size: PAGE },
  );

  const reset = () => {
    wanted.current = false;
    setClosed(false);
  };
  const switchTo = (closed: boolean) => {
    Keyboard.dismiss();
    // Set before searching again, because the request reads the ref when it runs.
    wanted.current = closed;
    search.again();
  };
  useImperativeHandle(ref, () => ({
    show() {
      reset();
      search.show();
    },
  }));

  return (
    <CommonSearchView
      {...search}
      placeholder="搜索班级"
      searchFlagView={
        isClosed && (
          <CustomButton hitSlop={12} onPress={() => switchTo(false)}>
            <Tag title="已完结" tone="grey" />
          </CustomButton>
        )
      }
      clickAgainBackspace={reset}
      row={FoundRow}
      id={(row) => (isClass(row) ? row.id : 0)}
      staysOpen
      open={(row) => {
        // This row has no class page to open, so the search stays and runs again for closed
        // classes.
        if (!isClass(row)) return switchTo(true);
        search.close();
        pushPage('class_detail', { class_id: row.id });
      }}
    />
  );
}

const FoundRow = ({ item }: { item: Found }) =>
  isClass(item) ? (
    <ClassCell item={item} />
  ) : (
    <View style={styles.closed}>
      <Search {...icon.row} />
      <Text style={[text.row, styles.says]}>{`找到${item.closed_matches}个已完结班级`}</Text>
      <Text style={text.small}>点击查看</Text>
      <Arrow />
    </View>
  );

const styles = StyleSheet.create({
  closed: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  says: { flex: 1 },
});
