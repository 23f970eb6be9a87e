/*
 * Lists students who have an avatar but no face, and registers the avatar as the face when a row
 * is tapped. Outcomes are kept in a map beside the list and reach the rows through a context, so a
 * registered student stays visible with a result. Because the server's list shrinks meanwhile,
 * loading steps back some pages and filters out whoever is already shown.
 */
import { createContext, use, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Loading } from '../../app/api';
import { emit } from '../../app/events';
import { color, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { type Cursor, useCursorList } from '../../common/list/usePagedList';
import { CommonStudentView } from '../../students/CommonStudentView';
import type { Student } from '../../students/Student';
import { faceRecognitionFaceRegister, getFaceUnregisteredList } from '../FaceRecognitionApi/faces';

/** What came of each student that was tapped. */
const Results = createContext<ReadonlyMap<number, boolean>>(new Map());

/** Makes avatars the faces that devices know, student by student. */
export default function HaveAvatarFaceUnregisteredList() {
  const [results, setResults] = useState<ReadonlyMap<number, boolean>>(new Map());
  // Copies the map, since React ignores a state set to the same object. Building on old keeps
  // outcomes that arrive close together from overwriting each other.
  const note = (id: number, isDone: boolean) => setResults((old) => new Map(old).set(id, isDone));

  const register = useSubmit(async ({ id: student_id }: Student) => {
    // Any outcome, failure included, makes further taps on that student do nothing.
    if (results.has(student_id)) return;
    try {
      await faceRecognitionFaceRegister({ student_id, face_key: 'avatar', register: true }, true);
      note(student_id, true);
      emit('refresh_face_registered_list');
    } catch (error) {
      note(student_id, false);
      // Thrown on after the row is marked, so that useSubmit still learns of the failure.
      throw error;
    }
  });

  // Ids handed to the list so far. A ref keeps the one set across renders, and changing it causes
  // none.
  const shown = useRef(new Set<number>()).current;
  /**
   * Whoever has got a face keeps a place here, but has left the server's list: what comes next has
   * moved up by as many.
   */
  async function load({ next_cursor, cpp }: Cursor, loading: Loading) {
    if (!next_cursor) shown.clear();
    // With pages of 20, after page 0 is shown and 5 are registered, cursor 1 becomes 1 - ceil(5 /
    // 20) = 0. Page 0 now holds 15 students already shown and 5 new ones that page 1 would have
    // skipped. Failed attempts count too, which merely steps back further; shown removes the
    // repeats.
    let pn = Math.max(0, Number(next_cursor ?? 0) - Math.ceil(results.size / cpp));
    for (;;) {
      const paging = { pn, cpp, have_avatar_no_face: '1' } as const;
      const { list = [] } = await getFaceUnregisteredList(paging, loading);
      const fresh = list.filter(({ id, read_only }) => id && !read_only && !shown.has(id));
      for (const { id } of fresh) shown.add(id);
      const isLast = list.length < cpp;
      pn++;
      // A page with nothing new is skipped and the next one read, so an empty result is returned
      // only at the end. A page shorter than cpp is the last and yields no cursor.
      if (fresh.length || isLast) return { fresh, next_cursor: isLast ? undefined : `${pn}` };
    }
  }
  const students = useCursorList({
    again: false,
    load,
    rows: ({ fresh }) => fresh,
    id: (student: Student) => student.id,
    open: register,
  });
  return (
    <Page>
      <Results value={results}>
        <PagedList {...students} row={Candidate} textAt={72} empty="暂无数据" />
      </Results>
    </Page>
  );
}

function Candidate({ item }: { item: Student }) {
  // undefined means not tapped yet, which must stay distinct from false, a failed attempt.
  const result = use(Results).get(item.id);
  return (
    <View style={styles.row}>
      <CommonStudentView student={item} />
      {result === undefined ? (
        <Text style={styles.register}>注册</Text>
      ) : (
        <Text style={result ? styles.done : styles.failed}>{result ? '注册成功' : '注册失败'}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  register: {
    ...text.state,
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: color.blue,
    borderRadius: 14,
    color: color.blue,
  },
  done: { ...text.state, color: color.blue },
  failed: { ...text.small, color: color.mute },
});
