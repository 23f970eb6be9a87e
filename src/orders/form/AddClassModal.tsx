/*
 * Shows a bottom sheet of classes and resolves with the ones picked, each reduced to its id and
 * name. The list is loaded page by page by cursor, while a search goes through a request of its
 * own; rows from either end up in press, which decides between a toast and a toggle. The sheet's
 * button hands the current choice to close, and nothing is drawn until the first page is there.
 */
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import { RoomyClassRow } from '../../classes/RoomyClassRow';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { Row } from '../../common/controls/Row';
import { useCursorList } from '../../common/list/usePagedList';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { useCloseOn } from '../../common/sheet/useModalData';
import {
  type Buying,
  type ClassToBuyFor,
  requestAllClass,
  requestSearchForAllocation,
} from '../../students/AllocationApi';

/** A class that a purchase is to pay. */
export interface ClassToJoin {
  id: number;
  name: string;
}
interface Props extends Buying, Closable<ClassToJoin[]> {
  chosen?: ClassToJoin[];
}

/** Picks the classes that a student joins with what is being bought. */
export function AddClassModal({ chosen: given, close, ...buying }: Props) {
  const { chosen, isChosen, toggle } = useChosen(given);
  const { first, groups, error, ...growing } = useCursorList({
    // The list keeps its cursor as text and the request wants a number: the first page asks for 0,
    // a reply of 120 becomes '120', and a missing or zero cursor becomes ''.
    async load({ next_cursor = '0', cpp }, loading) {
      const reply = await requestAllClass({ ...buying, cursor: Number(next_cursor), cpp }, loading);
      return { ...reply, next_cursor: reply.next_cursor ? `${reply.next_cursor}` : '' };
    },
    rows: ({ classes = [] }) => classes,
    id: ({ id }) => id,
    shortIsLast: true,
  });
  useCloseOn(error);
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (!first) return null;

  function press(row: ClassToBuyFor) {
    // A reply without a count of places is taken as one place left, so such a class counts as
    // open.
    const { id, name, in_progress, remain_student_count: room = 1 } = row;
    // No room closes a class only if the first page also carries a nonzero
    // order_class_max_student_count; otherwise it can still be picked.
    const isClosed = room <= 0 && first?.order_class_max_student_count;
    if (in_progress) toast('已加入此班');
    else if (isClosed && !isChosen(row))
      toast('班级已满'); // one that has filled up can be given up
    else toggle({ id, name });
  }

  return (
    <CommonBottomSheet
      {...growing}
      title="选择班级"
      dataSource={groups[0]?.list ?? []}
      searchPlacehold="搜索班级"
      searchRefresh={async (kw) =>
        (await requestSearchForAllocation({ ...buying, kw })).classes ?? []
      }
      renderItem={(row) => (
        <Row
          height={72}
          left={
            <CheckDisc
              on={!!row.in_progress || isChosen(row)}
              ground={row.in_progress ? color.arrow : undefined}
            />
          }
          role="option"
          aria-selected={isChosen(row)}
          onPress={() => press(row)}
        >
          <View style={styles.row}>
            <RoomyClassRow item={row} />
          </View>
        </Row>
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({ row: { flex: 1, paddingVertical: 12 } });
