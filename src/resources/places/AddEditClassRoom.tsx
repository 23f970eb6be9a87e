/*
 * Adds a classroom or edits one, depending on whether the one passed in has an id. The form waits
 * for a load that says which fields apply, and the save button appears with it. Name and station
 * are state here, while the description is kept by the note hook, which adds its part when saving.
 * An edit is compared with a freshly loaded classroom before it is sent.
 */
import { useState } from 'react';
import { ApiError, LOADING } from '../../app/api';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { Classroom } from '../Classroom';
import {
  getClassroomFields,
  getClassroomList,
  requestAddClassroom,
  requestEditClassroom,
} from '../ResourceApi';
import { SelectLearningStationModal } from '../SelectLearningStationModal';

interface Props {
  /** Left out, or without an id, a new one is made. */
  classroom?: Partial<Classroom>;
}

/**
 * Brings a classroom into the shape that is written, so that typed, original and current values
 * can be set side by side. Without a station the key is left out altogether, just as in `written`.
 */
const fieldsOf = ({ name = '', learning_station, ...note }: Partial<Classroom>) => ({
  name,
  ...(learning_station?.id && { learning_station_id: learning_station.id }),
  ...noteOf(note),
});

export default function AddEditClassRoom({ classroom = {} }: Props) {
  const { id: classroom_id } = classroom;
  const goBack = useGoBack();
  const openModal = useModal();
  const [name, setName] = useState(classroom.name ?? '');
  const [station, setStation] = useState<{ id?: number; name?: string }>(
    classroom.learning_station ?? {},
  );
  const note = usePicturedNote(classroom);
  const loaded = useLoad(
    () =>
      getClassroomFields().catch(({ code }: ApiError) => {
        // Keeps the code of the failure but replaces its message with one that says what could not
        // be loaded.
        throw new ApiError(code, LocalizedString('获取创建教室配置失败,请重新获取'));
      }),
    { again: false },
  );

  const submit = useSubmit(async () => {
    // Checked ahead of `note.save`, so a missing name costs no request.
    if (!name) return toast('请输入教室名字');
    const isSaved = await note.save(async (more) => {
      const written = { name, ...(station.id && { learning_station_id: station.id }), ...more };
      if (!classroom_id) return requestAddClassroom(written);
      // Someone else may have changed the classroom while the form was open, so its present state
      // is loaded right before writing.
      const { classrooms = [] } = await getClassroomList(LOADING);
      // If the list no longer has it, the classroom the form was opened with stands in, and then
      // the original and current values are the same.
      const now = classrooms.find(({ id }) => id === classroom_id) ?? classroom;
      // Takes what was typed, what the form started from and what is stored now, in this order;
      // mixing up the last two would turn the comparison round.
      return requestEditClassroom({
        ...keepTheirs(written, fieldsOf(classroom), fieldsOf(now)),
        classroom_id,
      });
    });
    // Without a saved result the page stays open with all that was typed.
    if (isSaved) goBack();
  });

  return (
    <Page
      dropsTyped
      title={classroom_id ? '编辑教室' : '新增教室'}
      right={loaded.data && <HeaderButton title="保存" onPress={submit} />}
    >
      <Loaded {...loaded}>
        {({ fields = [] }) => (
          <Scroll>
            <Rows>
              <FieldRow
                label="教室名字"
                value={name}
                onChange={setName}
                placeholder="输入教室名字"
              />
              {fields.some(({ field_key }) => field_key === 'learning_station_id') && (
                <PickedRow
                  label="教学点"
                  value={station.name}
                  placeholder="请选择教学点"
                  onPress={async () => {
                    const options = { station, is_clear_button: true };
                    // Closing the picker without a result keeps the station chosen before.
                    setStation((await openModal(SelectLearningStationModal, options)) ?? station);
                  }}
                />
              )}
            </Rows>
            <PicturedNote {...note.input} placeholder="输入教室描述(学员可见)" />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
