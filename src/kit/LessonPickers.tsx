import { useState } from 'react';
import { useModal } from '../app/useModal';
import { formatTime } from '../common/CommonUtils/dateTexts';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { ConflictSelectClassroomModal } from '../lessons/pickers/ConflictSelectClassroomModal';
import { ConflictSelectClassroomsModal } from '../lessons/pickers/ConflictSelectClassroomsModal';
import {
  type ChosenTeacher,
  ConflictSelectTeacherModal,
} from '../lessons/pickers/ConflictSelectTeacherModal';
import { type Classroom, placeName } from '../resources/Classroom';

const today = formatTime(Date.now() / 1000, 'YYYY-MM-DD');
const query = { start_time: `${today} 10:30`, end_time: `${today} 19:00` };

/** For a lesson from 10:30 to 19:00 today. */
export function LessonPickers() {
  const openModal = useModal();
  const [teachers, setTeachers] = useState<ChosenTeacher[]>([
    { id: -1, name: '潘老师', resign: true },
  ]);
  const [room, setRoom] = useState<Partial<Classroom>>({});
  const [rooms, setRooms] = useState<Classroom[]>([]);

  return (
    <Rows>
      <PickedRow
        label="授课老师"
        value={teachers.map(getUserNameStr).join('、')}
        placeholder="选择授课老师"
        onPress={async () => {
          const options = { query, chosen: teachers };
          setTeachers((await openModal(ConflictSelectTeacherModal, options)) ?? teachers);
        }}
      />
      <PickedRow
        label="教室"
        value={room.name}
        placeholder="选择教室"
        onPress={async () => {
          const options = { query, classroom: room };
          setRoom((await openModal(ConflictSelectClassroomModal, options)) ?? room);
        }}
      />
      <PickedRow
        label="多个教室"
        value={rooms.map(placeName).join('、')}
        placeholder="选择教室"
        onPress={async () => {
          const options = { query, chosen: rooms };
          setRooms((await openModal(ConflictSelectClassroomsModal, options)) ?? rooms);
        }}
      />
    </Rows>
  );
}
