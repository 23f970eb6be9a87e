/*
 * Puts the lesson page together from hooks that share one roster. useRoster gives the lesson, the
 * students and the search; the card question gets its edit function, while the student menu and
 * the lesson changes get the whole roster. Rows pass through useSteadyRows on their way to the
 * list, and AskCardRemain hands the card question down to whatever is drawn inside. Loaded draws
 * the list and bottom bar from the loaded detail, while the search view stands beside it.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { useMemo, useState } from 'react';
import { IconButton } from '../../app/IconButton';
import { Page } from '../../app/Page';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { TwoLineTitle } from '../../common/controls/TwoLineTitle';
import { List } from '../../common/list/List';
import { useRow } from '../../common/list/useRow';
import { Loaded } from '../../common/load/Loaded';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { lessonNumber } from '../Lesson';
import { LessonDetailHeaderView } from './header/LessonDetailHeaderView';
import { LessonDetailBottomView } from './LessonDetailBottomView';
import { LessonDetailFooter } from './LessonDetailFooter';
import { LessonDetailStudentListHeaderView } from './LessonDetailStudentListHeaderView';
import { type RosterStudent, summaryOf } from './roster';
import { LessonDetailStudentCell } from './student/LessonDetailStudentCell';
import { useSteadyRows } from './student/useSteadyRows';
import { useStudentMenu } from './student/useStudentMenu';
import { AskCardRemain, useCardRemain } from './useCardRemain';
import { useLessonChanges } from './useLessonChanges';
import { useLessonMenu } from './useLessonMenu';
import { useRoster } from './useRoster';

interface Props {
  lesson_id: number;
  /** The class page is the one below. */
  is_from_class_detail?: boolean;
}

/** One lesson: its roll call, and the way to everything else that a teacher does with it. */
export default function LessonDetail({ lesson_id, is_from_class_detail = false }: Props) {
  const roster = useRoster(lesson_id);
  const { data, students, search } = roster;
  const askCardRemain = useCardRemain(lesson_id, roster.edit);
  const openStudent = useStudentMenu(lesson_id, roster);
  const changes = useLessonChanges(roster);
  const openMenu = useLessonMenu(changes, is_from_class_detail);
  // Once the list is scrolled by more than 50, the page's bar takes over the class name and lesson
  // number. The debounce of 300 keeps this from being set at every scroll step.
  const [isDown, setDown] = useState(false);
  const onScroll = useDebounce((offset: number) => setDown(offset > 50), 300);

  // The rows may trail behind the students, so that a signed student doesn't jump away under the
  // finger. The summary is made from students instead and is up to date at once.
  const { rows, stay } = useSteadyRows(students);
  // stay comes first, so the rows already hold their places when the menu changes the student. The
  // search view calls openStudent directly, as it doesn't show these rows.
  const openRow = (student: RosterStudent) => {
    stay();
    openStudent(student);
  };
  const Row = useRow(LessonDetailStudentCell, openRow, { textAt: 72, headed: true });
  // Keeps the same array until the rows change, so a render for another reason, such as setDown,
  // doesn't give the list new sections.
  const sections = useMemo(() => [{ title: '', rows }], [rows]);

  return (
    <AskCardRemain value={askCardRemain}>
      <Page
        middle={
          isDown &&
          data && <TwoLineTitle name={data.lesson.class.name} note={lessonNumber(data.lesson)} />
        }
        right={data && <IconButton icon={Ellipsis} label="更多" onPress={() => openMenu(data)} />}
      >
        <Loaded {...roster}>
          {(detail) => (
            <>
              <List
                top={
                  <LessonDetailHeaderView
                    {...detail}
                    onConsumeBtn={(category) => changes.consume(detail, category)}
                    clickMeeting={() => changes.meeting(detail)}
                  />
                }
                pinned={
                  <LessonDetailStudentListHeaderView
                    detail={detail}
                    lesson_sign_desc={summaryOf(students)}
                    onSearchPress={search.show}
                  />
                }
                sections={sections}
                id={idOf}
                row={Row}
                bottom={<LessonDetailFooter detail={detail} />}
                refreshing={roster.refreshing}
                onRefresh={roster.pull}
                onScroll={onScroll}
              />
              <LessonDetailBottomView detail={detail} />
            </>
          )}
        </Loaded>
        <CommonSearchView
          {...search}
          placeholder="学员首字母搜索"
          row={LessonDetailStudentCell}
          textAt={72}
          id={idOf}
          open={openStudent}
          staysOpen
        />
      </Page>
    </AskCardRemain>
  );
}

/**
 * Stands outside the component, so the list and the search get the same function at every render.
 */
const idOf = ({ id }: RosterStudent) => id;
