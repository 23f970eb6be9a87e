/*
 * Lets the user pick the class that students change to, from a list that grows page by page or
 * from a search. Both requests carry the same memberships and the same filter. The picked class is
 * handed back through close, and nothing is drawn until the first page is there.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { useCursorList } from '../../common/list/usePagedList';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { useCloseOn } from '../../common/sheet/useModalData';
import {
  classesSearchForTransfer,
  type RoomyClass,
  streamsClassListForTransfer,
} from '../MembershipApi';
import { RoomyClassRow } from '../RoomyClassRow';

interface Props extends Closable<RoomyClass> {
  /** The memberships that are to end. */
  stream_ids: number[];
  /** The present choice. */
  chosen?: RoomyClass;
}

/** Picks the class that students change to. */
export function SelTransferModal({ stream_ids, chosen, close }: Props) {
  // The ids go out as one text: 4 and 9 become "4,9".
  const leaving = { stream_ids: stream_ids.join(','), show_in_progress: '1' } as const;
  const { first, groups, error, ...growing } = useCursorList({
    async load({ next_cursor, cpp }, loading) {
      // The first page is asked for without a cursor. After that the list keeps it as text while
      // the request wants a number, so 40 is stored as "40" below and sent as 40 again, together
      // with cpp.
      const more = next_cursor ? { cursor: Number(next_cursor), cpp } : {};
      const reply = await streamsClassListForTransfer({ ...leaving, ...more }, loading);
      return { ...reply, next_cursor: `${reply.next_cursor ?? 0}` };
    },
    rows: ({ classes = [] }) => classes,
    id: ({ id }) => id,
    shortIsLast: true,
  });
  useCloseOn(error);
  if (!first) return null;

  // A press on the class already chosen does nothing, so the sheet closes with a row only when the
  // choice really changes.
  return (
    <CommonBottomSheet
      {...growing}
      title="选择班级"
      dataSource={groups[0]?.list ?? []}
      searchPlacehold="搜索班级"
      searchRefresh={async (kw) =>
        (await classesSearchForTransfer({ ...leaving, kw })).classes ?? []
      }
      renderItem={(row) => (
        <OptionRow
          chosen={row.id === chosen?.id}
          onPress={() => row.id !== chosen?.id && close(row)}
        >
          <RoomyClassRow item={row} />
        </OptionRow>
      )}
    />
  );
}
