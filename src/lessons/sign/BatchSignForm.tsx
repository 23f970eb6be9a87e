import { partition, xor } from 'es-toolkit';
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
  /** Students are recognised on the photo. */
  knowsFaces: boolean;
  /** Whom the signs count for, where that can be chosen. */
  credited?: OrgMember;
}

const idsOf = (students: ListedStudent[]) => students.map(({ id }) => id);

export function BatchSignForm({ lesson_id, students: all, knowsFaces, ...given }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const [students, barred] = partition(all, ({ obstacle }) => !obstacle);
  /** By hand. Whoever is signed in, marked or about to be has to be chosen on purpose. */
  const [chosen, setChosen] = useState(() =>
    idsOf(students.filter(({ signed, tag, asks_leave }) => !signed && !tag && !asks_leave)),
  );
  const [photo, setPhoto] = useState<ClassPhoto>();
  /** Whom the photo shows. They stay chosen until there is another one. */
  const [found, setFound] = useState<{ ids: number[]; faces: number }>({ ids: [], faces: 0 });
  const [credited, setCredited] = useState(given.credited);

  const matched = students.filter(({ id }) => found.ids.includes(id));
  const others = students.filter(({ id }) => !found.ids.includes(id));
  const ids = [...idsOf(matched), ...chosen];
  const isAll = students.length > 0 && ids.length === students.length;

  async function takeOver(taken: ClassPhoto) {
    setPhoto(taken);
    if (!knowsFaces) return;
    try {
      const { student_ids = [], face_num = 0 } = await faceRecognitionFaceCheck({
        face_key: taken.key,
      });
      setFound({ ids: student_ids, faces: face_num });
      setChosen([]);
    } catch {
      setFound({ ids: [], faces: 0 });
      setChosen(ids); // whoever was chosen stays so
    }
  }

  const sign = useSubmit(async () => {
    if (!ids.length) return toast('请至少选择一位学员');
    const isOpen = students.some(({ id, signed }) => !signed && ids.includes(id));
    if (!isOpen) return toast('所选学员都已签到');
    const isDone = await sendConfirmed(
      (more) =>
        signBatchCreate({
          lesson_id,
          student_ids: ids.join(),
          ...(credited?.id && { opsign_user_id: credited.id }),
          ...(photo && { photo_image: photo.key }),
          ...more,
        }),
      (content) =>
        openModal(SignNeedMoreInfoModal, {
          title: '如下学员课卡已用完，是否继续签到？',
          content,
        }),
    );
    if (isDone) goBack();
  });

  const credit = async () =>
    setCredited(
      (await openModal(SelectLessonOpSignUserModal, {
        lesson_id,
        title: '选择归属人',
        selStudentMemberMan: credited,
      })) ?? credited,
    );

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
        <FaceGrid
          students={others}
          chosen={chosen}
          onPress={({ id }) => setChosen((old) => xor(old, [id]))}
        />
        <FaceGrid students={barred} />
      </Scroll>
      <ChosenBar
        isAll={isAll}
        onAll={() => setChosen(isAll ? [] : idsOf(others))}
        count={`已选${ids.length}名，共${all.length}名`}
        title="批量签到"
        onPress={sign}
      />
    </>
  );
}
