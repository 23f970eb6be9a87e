import { useNavigation } from '@react-navigation/native';
import Search from 'lucide-react-native/icons/search';
import Users from 'lucide-react-native/icons/users';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { IconButton } from '../../app/IconButton';
import { popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import type { PageName } from '../../app/pageTable';
import { useStable } from '../../app/useStable';
import { ParabolicBase } from '../../common/flight/ParabolicBase';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { LetterHeader } from '../../common/list/LetterHeader';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { useChosen } from '../../common/sheet/useChosen';
import { getSearchClassStudent, getSearchLessonStudent } from '../../lessons/LessonApi/detail';
import { SelectStudentBottomView } from '../../students/choose/SelectStudentBottomView';
import { useFlights } from '../../students/choose/useFlights';
import { StudentChoice, StudentLine } from '../../students/list/StudentLine';
import { StudentRow } from '../../students/list/StudentRow';
import { AFTER_CHECK } from '../../students/list/StudentSearch';
import type { Student } from '../../students/Student';
import {
  requestClassStudentAlphaList,
  requestLessonsStudentAlphaList,
} from '../../students/StudentApi/lists';

/** What the page that opened this one gets. */
export interface HandedStudents {
  select_students?: Student[];
  select_students_type?: 'lesson' | 'class';
  /** The lesson or the class. */
  select_students_refer_id?: number;
  select_students_isAll?: boolean;
}

type Whose =
  | { type: 'assignments_lesson'; lesson_id: number }
  | { type: 'assignments_class'; class_id: number };
type Props = Whose & { selectedStudents?: Student[]; backPageName: PageName };

/** Whose students are offered, and how they are found. */
function sourceOf(whose: Whose) {
  if (whose.type === 'assignments_lesson') {
    const { lesson_id } = whose;
    return {
      title: '选择本节课学员',
      select_students_type: 'lesson',
      select_students_refer_id: lesson_id,
      load: () => requestLessonsStudentAlphaList({ lesson_id }, LOADING),
      find: (kw: string) => getSearchLessonStudent({ kw, lesson_id }),
    } as const;
  }
  const { class_id } = whose;
  return {
    title: '选择班级学员',
    select_students_type: 'class',
    select_students_refer_id: class_id,
    load: () => requestClassStudentAlphaList({ class_id }, LOADING),
    find: (kw: string) => getSearchClassStudent({ kw, class_id }),
  } as const;
}

const idOf = ({ id }: Student) => id;

/** Some students of a lesson or a class, under their letters, for the page `backPageName`. */
export default function SelectStudentAlphaList(props: Props) {
  const { selectedStudents, backPageName } = props;
  const navigation = useNavigation();
  const { title, load, find, ...source } = sourceOf(props);
  const list = useLoad(async () => {
    const groups = Object.entries((await load()).students ?? {}).sort(([one], [other]) =>
      one < other ? -1 : 1,
    );
    return {
      letters: groups.map(([letter]) => letter),
      rows: groups.flat(2) as (string | Student)[],
      students: groups.flatMap(([, students]) => students),
    };
  });
  const { chosen, isChosen, toggle } = useChosen<Student>(selectedStudents);
  const { sky, goal, avatars, fly } = useFlights();
  const choice = useMemo(() => {
    const ids = new Set(chosen.map(idOf));
    return { avatars, markOf: (id: number) => (ids.has(id) ? 'chosen' : 'free') } as const;
  }, [chosen, avatars]);
  const press = useStable((student: Student) => {
    if (!isChosen(student)) fly(student);
    toggle(student);
  });

  const search = useSearch<Student>(async (kw) => {
    const offered = list.data?.students ?? []; // who has left is found, too
    const found = (kw && (await find(kw)).students) || [];
    return offered.filter(({ id }) => found.some((one) => one.id === id));
  });

  const confirm = () =>
    popToPage(navigation, backPageName, {
      ...source,
      select_students: [...chosen],
      select_students_isAll: !!list.data?.students.every(isChosen),
    } satisfies HandedStudents as never);

  return (
    <Page title={title} right={<IconButton icon={Search} label="搜索学员" onPress={search.show} />}>
      <View ref={sky} style={styles.page} collapsable={false}>
        <StudentChoice value={choice}>
          <Loaded {...list}>
            {({ letters, rows }) => (
              <CommonLetterList
                dataSource={rows}
                letters={letters}
                renderHeaderItem={(letter) => <LetterHeader letter={letter} overCards />}
                renderItem={({ item, index }) => (
                  <StudentRow
                    student={item}
                    first={typeof rows[index - 1] !== 'object'}
                    last={typeof rows[index + 1] !== 'object'}
                    textAt={AFTER_CHECK}
                    onPress={press}
                  />
                )}
                listEmptyComponent={<Picture icon={Users} text="暂无学员" />}
              />
            )}
          </Loaded>
          <SelectStudentBottomView
            ref={goal}
            selected_list={chosen}
            onRemove={(id) => chosen.filter((one) => one.id === id).forEach(toggle)}
            confirmSelect={confirm}
          />
          <CommonSearchView
            {...search}
            placeholder="搜索学员"
            closeBtnText="关闭"
            row={StudentLine}
            id={idOf}
            textAt={AFTER_CHECK}
            staysOpen
            open={press}
          />
        </StudentChoice>
        <ParabolicBase />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
