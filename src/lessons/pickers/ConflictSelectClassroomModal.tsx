import type { Closable } from '../../app/useModal';
import type { Cleared } from '../../common/controls/Option';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { Classroom } from '../../resources/Classroom';
import type { WantedTime } from '../LessonApi/scheduling';
import { ClassroomOption } from './ClassroomOption';
import { useFreeClassrooms } from './useFreeClassrooms';

interface Props extends Closable<Classroom | Cleared> {
  /** When it is wanted, as far as that is known. */
  query?: WantedTime;
  /** The present one. */
  classroom?: { id?: number };
}

/** Picks a classroom or venue, and tells which are in use at that time. */
export function ConflictSelectClassroomModal({ query = {}, classroom, close }: Props) {
  const sheet = useFreeClassrooms(query);
  if (!sheet) return null;
  return (
    <CommonBottomSheet
      {...sheet}
      clearSelect={() => close({})}
      renderItem={(row) => (
        <ClassroomOption
          classroom={row}
          chosen={row.id === classroom?.id}
          onPress={() => close(row)}
        />
      )}
    />
  );
}
