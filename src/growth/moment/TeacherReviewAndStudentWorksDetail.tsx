/*
 * Loads one review, work or follow-up record and shows it on a page of its own, with sharing,
 * editing and removal where they apply. The item lives in `useLoad`; each load and each local
 * change is also passed to the list through `updateItem`, and a removal through `deleteItem`.
 * Those callbacks are optional, as the page can be opened without a list behind it. A picture
 * turned in the preview makes the page load again.
 */
import { useNavigation } from '@react-navigation/native';
import { pick } from 'es-toolkit';
import Share2 from 'lucide-react-native/icons/share-2';
import { useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { useStable } from '../../app/useStable';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { MomentChange, MomentItem, MomentType } from '../MomentItem';
import { RecordMenu } from '../RecordMenu';
import { useShareMoment } from '../share/useShareMoment';
import { getDetail, type MomentPlace, requestDeleteItem } from '../TeacherReviewAndStudentWorksApi';
import { TeacherReviewAndStudentWorksCell } from './TeacherReviewAndStudentWorksCell';

interface Props extends MomentPlace {
  type: MomentType;
  /** The list that it was opened from follows what happens here. */
  deleteItem?: () => void;
  updateItem?: (item: MomentItem) => void;
}

/**
 * `place` names the ids by which each kind is requested. A review has none of its own here: it is
 * found by lesson and student.
 */
const KINDS = {
  teacher_review: { title: '点评详情', place: ['lesson_id', 'student_id'] },
  student_works: { title: '作品详情', place: ['student_works_id'] },
  student_activity: { title: '跟进记录', place: ['student_activity_id'] },
} as const;

/** A review, a work or a follow-up record, with what is said to it. A link may name something else. */
export default function TeacherReviewAndStudentWorksDetail(props: Props) {
  // Only own keys count, so a type such as `toString` gets the empty page as well. The check
  // stands outside `Detail`, whose hooks and `KINDS[type]` rely on a known type.
  return Object.hasOwn(KINDS, props.type) ? <Detail {...props} /> : <Page />;
}

function Detail({ type, deleteItem, updateItem, ...ids }: Props) {
  const { title, place } = KINDS[type];
  const navigation = useNavigation();
  const goBack = useGoBack();
  const share = useShareMoment();
  const { data, refreshing, pull, latest, change, ...loaded } = useLoad(
    async (loading) => {
      stopAudio();
      // Only the ids of this kind are sent, whatever else the page was given.
      const reply = await getDetail(type, pick(ids, [...place]), loading);
      const item = reply[type];
      // A reply without a proper item must not overwrite the row in the list.
      if (item?.id) updateItem?.(item);
      return { ...reply, item };
    },
    { of: 'item.student' },
  );
  const { item, menu, mini_qrcode_uri = '' } = data ?? {};
  useEvent('refreshMountPicture', ({ ref_type, ref_id }) => {
    if (ref_id && ref_type === type) loaded.reload(undefined, false);
  });

  // The change is applied twice, to the list's copy and to the loaded one, so `fresh` has to be a
  // pure function. The second runs on the state at that moment, which may be newer than the `item`
  // drawn.
  const take = useStable((fresh: MomentChange) => {
    if (item) updateItem?.({ ...item, ...fresh(item) });
    change((old) => ({ ...old, item: { ...old.item, ...fresh(old.item) } }));
  });
  async function edit() {
    // Editing starts from a fresh copy, not from what has been on the screen for a while; without
    // one the form stays shut.
    const { item } = (await latest()) ?? {};
    if (!item) return;
    // An item may have lost its lesson; the id with which the page was opened then serves instead.
    jumpPage(navigation, 'add_edit_teacher_review_and_student_works', {
      lesson_id: item.lesson?.id ?? ids.lesson_id,
      student_id: item.student.id,
      student_name: item.student.name,
      type,
      edit_params: pick(item, ['id', 'content', 'attachments', 'visual_range']),
    });
  }
  const remove = useSubmit(async () => {
    if (!item) return;
    // The row and the page go only after the request succeeded. `MomentList` drops a row when it
    // is updated with no change, which is what its `deleteItem` does.
    await requestDeleteItem(item);
    deleteItem?.();
    goBack();
  });

  const isChanged = !!item && type !== 'student_activity'; // such a record has a list where it is changed
  return (
    <Page
      title={title}
      right={
        isChanged && (
          <>
            {menu?.includes('share') && (
              <IconButton icon={Share2} label="分享" onPress={() => share(item, mini_qrcode_uri)} />
            )}
            <RecordMenu menu={menu} edit={edit} remove={remove} />
          </>
        )
      }
    >
      <Loaded {...loaded} data={item}>
        {(shown) => (
          <Scroll refreshing={refreshing} pull={pull}>
            <Card>
              <TeacherReviewAndStudentWorksCell item={shown} is_mount_picture onChange={take} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
