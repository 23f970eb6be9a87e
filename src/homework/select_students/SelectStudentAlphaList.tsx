/*
 * Shows students grouped by letter, either just to look at or to choose from and hand back to the
 * page `backPageName`. `sourceOf` turns the props into the requests to use, and `useUnderLetters`
 * loads the list. In `Offered`, the list, the search and the bottom bar all work on the one
 * selection held by `useChosen`, so a change in one shows in the others. Confirming pops back with
 * the result as page parameters.
 */
import { useNavigation } from '@react-navigation/native';
import Search from 'lucide-react-native/icons/search';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { toast } from '../../app/NativeUtils/feedback';
import { popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageName } from '../../app/pageTable';
import { useStable } from '../../app/useStable';
import { ParabolicBase } from '../../common/flight/ParabolicBase';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { useChosen } from '../../common/sheet/useChosen';
import { SelectStudentBottomView } from '../../students/choose/SelectStudentBottomView';
import { useFlights } from '../../students/choose/useFlights';
import { StudentChoice, StudentLine } from '../../students/list/StudentLine';
import { AFTER_CHECK } from '../../students/list/StudentSearch';
import type { Student } from '../../students/Student';
import { StudentsUnderLetters, useUnderLetters } from './StudentsUnderLetters';
import { sourceOf, type Whose } from './studentSources';

/** What the page that opened this one gets. */
export interface HandedStudents {
  /**
   * The whole selection, including students who were already chosen when the page opened.
   */
  select_students?: Student[];
  select_students_type?: 'lesson' | 'class';
  /** The lesson or the class. */
  select_students_refer_id?: number;
  /**
   * Set together with the type and the id, so it is absent where the source has no `refer`, as
   * with WeChat messages.
   */
  select_students_isAll?: boolean;
}

type Props = Whose & { selectedStudents?: Student[]; backPageName: PageName };

const idOf = ({ id }: Student) => id;

/** Students under their letters, of whom some are chosen for the page `backPageName`. */
export default function SelectStudentAlphaList(props: Props) {
  // Two components rather than one with conditions, so the read-only page runs none of the hooks
  // for choosing, flights and search.
  return props.type === 'wechat_mass_preview_students' ? (
    <Shown {...props} />
  ) : (
    <Offered {...props} />
  );
}

function Shown(props: Props) {
  const source = sourceOf(props);
  return (
    <Page title={source.title}>
      <StudentsUnderLetters list={useUnderLetters(source)} />
    </Page>
  );
}

function Offered(props: Props) {
  const { selectedStudents, backPageName } = props;
  const navigation = useNavigation();
  const source = sourceOf(props);
  const list = useUnderLetters(source);
  const { chosen, isChosen, toggle } = useChosen<Student>(selectedStudents);
  const { sky, goal, avatars, fly } = useFlights();
  // A new context value makes every row that reads it render again, hence the memo. The set spares
  // each row a walk through `chosen`.
  const choice = useMemo(() => {
    const ids = new Set(chosen.map(idOf));
    return { avatars, markOf: (id: number) => (ids.has(id) ? 'chosen' : 'free') } as const;
  }, [chosen, avatars]);
  const press = useStable((student: Student) => {
    // The check and the flight concern adding only; a student who is already chosen can be taken
    // off again without either.
    if (!isChosen(student)) {
      // Only a WeChat message needs a bound account. The return skips `toggle` too, so a refused
      // student stays unchosen.
      const isReached = props.type !== 'wechat_mass' || student.bind_wechat;
      if (!isReached) return toast('当前学员未绑定微信,不可选中');
      fly(student);
    }
    toggle(student);
  });

  // The search request may find students who aren't on offer, so its answer only filters the
  // loaded list, by id. If the list holds 1, 2 and 3 and the search finds 3, 1 and 9, the rows are
  // 1 and 3, in the order of the list. An empty keyword sends no request and gives no rows.
  const search = useSearch<Student>(async (kw) => {
    const offered = list.data?.students ?? []; // who has left is found, too
    const found = (kw && (await source.find?.(kw))?.students) || [];
    return offered.filter(({ id }) => found.some((one) => one.id === id));
  });

  // `select_students_isAll` compares with the loaded list, not with the number chosen: it is true
  // when each student in the list is chosen, and so also for an empty list, but false if nothing
  // was loaded.
  const confirm = () =>
    popToPage(navigation, backPageName, {
      select_students: [...chosen],
      ...(source.refer && {
        ...source.refer,
        select_students_isAll: !!list.data?.students.every(isChosen),
      }),
    } satisfies HandedStudents as never);

  return (
    <Page
      title={source.title}
      right={<IconButton icon={Search} label="搜索学员" onPress={search.show} />}
    >
      <View ref={sky} style={styles.page} collapsable={false}>
        <StudentChoice value={choice}>
          <StudentsUnderLetters list={list} onPress={press} />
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
