/*
 * Loads the students of a source and lays them out in one list with a header for each letter.
 * `useUnderLetters` flattens the groups into rows where a string is a header and an object is a
 * student, and `StudentsUnderLetters` draws them. The hook is separate so that the page can read
 * the loaded students, too.
 */
import Users from 'lucide-react-native/icons/users';
import { Picture } from '../../app/Picture';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { LetterHeader } from '../../common/list/LetterHeader';
import { placeIn } from '../../common/list/LetterRow';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { StudentRow } from '../../students/list/StudentRow';
import { useTextAt } from '../../students/list/StudentSearch';
import type { Student } from '../../students/Student';
import type { sourceOf } from './studentSources';

/** The students of a source, in one list with their letters. */
export const useUnderLetters = ({ load }: ReturnType<typeof sourceOf>) =>
  useLoad(
    async () => {
      // Letters without students are dropped, so no header stands alone. The sort goes by
      // character code: "#" would come before "A".
      const groups = Object.entries((await load()).students ?? {})
        .filter(([, students]) => students?.length)
        .sort(([one], [other]) => (one < other ? -1 : 1));
      // `flat(2)` undoes both levels of nesting: A with two students and B with one become A, s1,
      // s2, B, s3. `students` holds the same people without the letters, for searching and for
      // telling whether all are chosen.
      return {
        letters: groups.map(([letter]) => letter),
        rows: groups.flat(2) as (string | Student)[],
        students: groups.flatMap(([, students]) => students),
      };
    },
    { again: false },
  );

interface Props {
  list: ReturnType<typeof useUnderLetters>;
  /**
   * Left out where the list is only for looking.
   */
  onPress?: (student: Student) => void;
}

export function StudentsUnderLetters({ list, onPress }: Props) {
  const textAt = useTextAt();
  return (
    <Loaded {...list}>
      {({ letters, rows }) => (
        <CommonLetterList
          dataSource={rows}
          letters={letters}
          renderHeaderItem={(letter) => <LetterHeader letter={letter} overCards />}
          renderItem={({ item, index }) => (
            <StudentRow
              student={item}
              {...placeIn(rows, index)}
              textAt={textAt}
              onPress={onPress}
            />
          )}
          listEmptyComponent={<Picture icon={Users} text="暂无学员" />}
        />
      )}
    </Loaded>
  );
}
