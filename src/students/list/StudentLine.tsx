import { createContext, useCallback, useContext } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { color } from '../../app/look';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { CommonStudentView } from '../CommonStudentView';
import type { Student } from '../Student';

/** How a student stands to a choice: whoever is taken can't be chosen any more. */
export type Mark = 'taken' | 'chosen' | 'free';

interface Choice {
  markOf: (id: number) => Mark;
  /** The avatars in sight, from which a ball can fly. */
  avatars?: Map<number, ViewInstance>;
}
/** Around a list of which students are chosen. */
export const StudentChoice = createContext<Choice | undefined>(undefined);

/** A student in a list, with a check where several can be chosen. */
export function StudentLine({ item }: { item: Student }) {
  const { id } = item;
  const { markOf, avatars } = useContext(StudentChoice) ?? {};
  const mark = markOf?.(id);
  const keepAvatar = useCallback(
    (view: ViewInstance | null) => {
      if (view) avatars?.set(id, view);
      else avatars?.delete(id);
    },
    [avatars, id],
  );
  return (
    <View style={styles.line}>
      {mark && (
        <CheckDisc on={mark !== 'free'} ground={mark === 'taken' ? color.arrow : undefined} />
      )}
      <CommonStudentView student={item} studentAvatarRef={avatars && keepAvatar} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flex: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
});
