/*
 * Picks teachers, assistants and rooms against one shared time span, `query`, which both
 * `TeachingRows` and the classroom modal receive. The choices live in this component's state and
 * are handed back to the pickers as their current value.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { todayIs } from '../common/time/Day';
import { ConflictSelectClassroomsModal } from '../lessons/pickers/ConflictSelectClassroomsModal';
import { type ChosenTeaching, TeachingRows } from '../lessons/pickers/TeachingRows';
import { type Classroom, placeName } from '../resources/Classroom';

/**
 * Worked out once at load, so the day does not move on if the app stays open past midnight.
 */
const query = { start_time: `${todayIs()} 10:30`, end_time: `${todayIs()} 19:00` };

/** For a lesson from 10:30 to 19:00 today. */
export function LessonPickers() {
  const openModal = useModal();
  // `onChange` delivers only the changed part, which is merged over the old value: new assistants
  // leave the teachers alone.
  const [teaching, setTeaching] = useState<ChosenTeaching>({
    teachers: [{ id: -1, name: '潘老师', resign: true }],
    assistants: [],
  });
  const [rooms, setRooms] = useState<Classroom[]>([]);

  return (
    <>
      <TeachingRows
        assisted
        room="教室"
        query={query}
        value={teaching}
        onChange={(change) => setTeaching({ ...teaching, ...change })}
      />
      <Rows>
        <PickedRow
          label="多个教室"
          value={rooms.map(placeName).join('、')}
          placeholder="选择教室"
          onPress={async () => {
            const options = { query, chosen: rooms };
            // An empty array is not nullish, so it clears the rooms; null or undefined keeps them.
            setRooms((await openModal(ConflictSelectClassroomsModal, options)) ?? rooms);
          }}
        />
      </Rows>
    </>
  );
}
