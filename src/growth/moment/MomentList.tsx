import { useNavigation } from '@react-navigation/native';
import { type ComponentProps, createContext, use } from 'react';
import { useEvent } from '../../app/events';
import { readJson } from '../../app/NativeUtils/Json';
import { jumpPage } from '../../app/navigation';
import { useStable } from '../../app/useStable';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import { PagedList } from '../../common/list/PagedList';
import { isMoment, type MomentChange, type MomentItem, momentId } from '../MomentItem';
import { TeacherReviewAndStudentWorksCell } from './TeacherReviewAndStudentWorksCell';

type ListProps = ComponentProps<typeof PagedList<MomentItem>>;
interface Props extends Omit<ListProps, 'row' | 'open'> {
  /** Draws more or less of each. */
  row?: ListProps['row'];
  /** Of the hooks that load lists. */
  change: (id: string | number, fresh: (row: MomentItem) => MomentItem | undefined) => void;
  /** All are one student's, whom the page names. */
  is_grow_record?: boolean;
}

/**
 * Reviews, works and follow-up records, each on a card that opens it. What is said there or on its
 * own page shows at once.
 */
export function MomentList({ change, is_grow_record, ...list }: Props) {
  const navigation = useNavigation();
  /** The list may have been loaded anew meanwhile: rows are found by type and id. */
  const update = useStable((of: MomentItem, fresh?: MomentChange) =>
    change(list.id(of), (row) => (row.type !== of.type ? row : fresh && { ...row, ...fresh(row) })),
  );
  useEvent('refreshMountPicture', ({ ref_type, ref_id, idx, data }) => {
    const rows = list.groups.flatMap((group) => group.list);
    const turned = rows.find(({ type, id }) => type === ref_type && id === ref_id);
    if (turned) update(turned, ({ attachments }) => withPicture(attachments, idx, data));
  });
  const open = (item: MomentItem) =>
    jumpPage(navigation, 'teacher_review_and_student_works_detail', {
      lesson_id: item.lesson?.id,
      type: item.type,
      ...(item.type === 'teacher_review' ? { student_id: item.student.id } : momentId(item)),
      deleteItem: () => update(item),
      updateItem: (fresh: MomentItem) => update(item, () => fresh),
    });
  return (
    <Update value={update}>
      <PagedList
        empty="暂无数据"
        {...list}
        apart
        open={open}
        isOff={hasNoPage}
        row={list.row ?? (is_grow_record ? GrowRecord : Moment)}
      />
    </Update>
  );
}

const hasNoPage = (item: MomentItem) => !isMoment(item);

/** One of its pictures was turned in the preview. */
function withPicture(attachments: AttachmentItem[] = [], idx: number, data: string) {
  const old = attachments.filter(({ type }) => type === 'image')[idx];
  const fresh = readJson<AttachmentItem>(data);
  return { attachments: attachments.map((one) => (one === old && fresh ? fresh : one)) };
}

const Update = createContext((_of: MomentItem, _fresh?: MomentChange) => {});

function Moment({ item, is_grow_record }: { item: MomentItem; is_grow_record?: boolean }) {
  const update = use(Update);
  return (
    <TeacherReviewAndStudentWorksCell
      item={item}
      is_grow_record={is_grow_record}
      is_mount_picture
      onChange={(fresh) => update(item, fresh)}
    />
  );
}
const GrowRecord = ({ item }: { item: MomentItem }) => <Moment item={item} is_grow_record />;
