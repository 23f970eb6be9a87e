/*
 * Signs in several students of a lesson at once, chosen by hand, by a class photo, or both. The
 * choice is not stored as such: chosenOf works it out from the ids found on the photo and the
 * students ticked, for whichever list it is given. It therefore serves both the screen and the
 * fresh list fetched right before sending. Whoever drops out in between is named in a toast at the
 * end.
 */
import { differenceBy, partition } from 'es-toolkit';
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { SelectLessonOpSignUserModal } from '../../attendance/SelectLessonOpSignUserModal';
import { SignNeedMoreInfoModal } from '../../attendance/SignNeedMoreInfoModal';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import type { OrgMember } from '../../org/OrgMember';
import type { ListedStudent } from '../LessonApi/detail';
import { faceRecognitionFaceCheck, signBatchCreate } from '../LessonApi/signing';
import { type ClassPhoto, ClassPhotoCard } from './ClassPhotoCard';
import { FaceGrid } from './FaceGrid';

interface Props {
  lesson_id: number;
  students: ListedStudent[];
  /** Brings them as they are now, which then shows. */
  lookAgain: () => Promise<ListedStudent[]>;
  /** Students are recognised on the photo. */
  knowsFaces: boolean;
  /** Whom the signs count for, where that can be chosen. */
  credited?: OrgMember;
}

const idOf = ({ id }: ListedStudent) => id;
/**
 * A tag comes first, otherwise it is true or false for a request for leave. Two results can thus
 * be compared to see whether the mark has changed.
 */
const markOf = ({ tag, asks_leave }: ListedStudent) => tag || !!asks_leave;

export function BatchSignForm({
  lesson_id,
  students: all,
  lookAgain,
  knowsFaces,
  ...given
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  // Those with an obstacle are shown in a grid of their own that can't be tapped, yet they count
  // in the total of the bar.
  const [students, barred] = partition(all, ({ obstacle }) => !obstacle);
  /** By hand. Whoever is signed in, marked or about to be has to be chosen on purpose. */
  const [ticked, setTicked] = useState(() => students.filter((one) => !one.signed && !markOf(one)));
  const [photo, setPhoto] = useState<ClassPhoto>();
  /** Whom the photo shows. They stay chosen until there is another one. */
  const [found, setFound] = useState<{ ids: number[]; faces: number }>({ ids: [], faces: 0 });
  const [credited, setCredited] = useState(given.credited);

  const isMatched = ({ id }: ListedStudent) => found.ids.includes(id);
  /** Whoever has been marked since they were ticked isn't any more. */
  const chosenOf = (list: ListedStudent[]) => {
    // Only the photo decides here, so matched students are chosen whatever their mark is.
    const [matched, others] = partition(list, isMatched);
    // then is the student as ticked, now the same one in the list given. Ticked without a mark and
    // on leave since, they drop out; with the same mark as before, or with the mark gone, they
    // stay.
    const isTicked = (then: ListedStudent) => (now: ListedStudent) =>
      now.id === then.id && (!markOf(now) || markOf(now) === markOf(then));
    // Searching only the others keeps a student who is both matched and ticked from appearing
    // twice.
    return [...matched, ...ticked.flatMap((then) => others.filter(isTicked(then)))];
  };
  const [matched, others] = partition(students, isMatched);
  const chosen = chosenOf(students);
  const isAll = students.length > 0 && chosen.length === students.length;
  // Takes out any old tick first. A student whose mark has changed isn't in chosen, so a tap ticks
  // them anew with the present mark.
  const toggle = (student: ListedStudent) =>
    setTicked((old) => [
      ...old.filter(({ id }) => id !== student.id),
      ...(chosen.includes(student) ? [] : [student]),
    ]);

  async function takeOver(taken: ClassPhoto) {
    setPhoto(taken);
    // Without recognition the photo is still kept, to be sent along with the signs.
    if (!knowsFaces) return;
    try {
      const { student_ids = [], face_num = 0 } = await faceRecognitionFaceCheck({
        face_key: taken.key,
      });
      setFound({ ids: student_ids, faces: face_num });
      // After a successful check the choice is just those on the photo; others have to be ticked
      // again.
      setTicked([]);
    } catch {
      setFound({ ids: [], faces: 0 });
      // Without this, students found on the previous photo would be lost, as found has just been
      // emptied.
      setTicked(chosen); // whoever was chosen stays so
    }
  }

  const sign = useSubmit(async () => {
    const isOpen = ({ signed }: ListedStudent) => !signed;
    if (!chosen.length) return toast('请至少选择一位学员');
    // Signed students may be among the chosen, but at least one must still be open.
    if (!chosen.some(isOpen)) return toast('所选学员都已签到');
    let left: ListedStudent[] = [];
    const isDone = await sendConfirmed(
      async (more) => {
        // Applies the same rules to the present list, so a student barred or newly marked in the
        // meantime isn't signed in.
        const now = chosenOf((await lookAgain()).filter(({ obstacle }) => !obstacle));
        // With 3, 5 and 8 chosen and only 3 and 8 remaining, 5 is left over for the toast.
        left = differenceBy(chosen, now, idOf);
        if (!now.some(isOpen)) return {}; // colleagues were quicker
        // more comes last, so what it holds wins over the fields above it.
        return signBatchCreate({
          lesson_id,
          student_ids: now.map(idOf).join(),
          ...(credited?.id && { opsign_user_id: credited.id }),
          ...(photo && { photo_image: photo.key }),
          ...more,
        });
      },
      (content) =>
        openModal(SignNeedMoreInfoModal, {
          title: '如下学员课卡已用完，是否继续签到？',
          content,
        }),
    );
    // Keeps the form and its choice on screen when the sending wasn't completed.
    if (!isDone) return;
    if (left.length) toast(`${left.map(({ name }) => name).join('、')}的状态已变化，未签到`);
    goBack();
  });

  // Closing the modal without a pick keeps the person credited so far.
  const credit = async () =>
    setCredited(
      (await openModal(SelectLessonOpSignUserModal, {
        lesson_id,
        title: '选择归属人',
        selStudentMemberMan: credited,
      })) ?? credited,
    );

  // Matched students appear on the photo card instead of in the first grid. The bar's button for
  // all ticks or clears only the others, so with 3 matched, clearing leaves those 3 chosen.
  return (
    <>
      <Scroll>
        <ClassPhotoCard
          photo={photo}
          knowsFaces={knowsFaces}
          faces={found.faces}
          matched={matched}
          onTake={takeOver}
        />
        {credited && (
          <Rows>
            <PickedRow label="业绩归属" value={getUserNameStr(credited)} onPress={credit} />
          </Rows>
        )}
        <FaceGrid students={others} chosen={chosen.map(idOf)} onPress={toggle} />
        <FaceGrid students={barred} />
      </Scroll>
      <ChosenBar
        isAll={isAll}
        onAll={() => setTicked(isAll ? [] : others)}
        count={`已选${chosen.length}名，共${all.length}名`}
        title="批量签到"
        onPress={sign}
      />
    </>
  );
}
