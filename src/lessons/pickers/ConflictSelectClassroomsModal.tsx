/*
 * Lets several rooms be ticked and hands them over together when the button is tapped. The rooms
 * on offer come from useFreeClassrooms, the ticks from useChosen, and until close is called the
 * caller learns nothing of the changes.
 */
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import type { Classroom } from '../../resources/Classroom';
import type { WantedTime } from '../LessonApi/scheduling';
import { ClassroomOption } from './ClassroomOption';
import { useFreeClassrooms } from './useFreeClassrooms';

interface Props extends Closable<Classroom[]> {
  query?: WantedTime;
  chosen?: Classroom[];
}

/** Picks the rooms or venues that a class may be given. */
export function ConflictSelectClassroomsModal({ query = {}, close, ...given }: Props) {
  const sheet = useFreeClassrooms(query);
  // Starts from the given rooms, not from the offered ones, so a room missing from the list still
  // counts and is returned. It stands above the early return because hooks must run in the same
  // order on each render.
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  if (!sheet) return null;
  return (
    <CommonBottomSheet
      {...sheet}
      renderItem={(row) => (
        <ClassroomOption
          several
          classroom={row}
          chosen={isChosen(row)}
          onPress={() => toggle(row)}
        />
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
