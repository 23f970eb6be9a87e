/*
 * Loads one class by its id and builds its page from the reply. The class in the reply goes down
 * to the header, the student sections and the lessons, so they all draw from the same load, while
 * the attendance rows get its id alone. Two facts of the class, its type and whether it takes
 * bookings, decide which sections appear and in what order.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Rows } from '../../common/controls/Rows';
import { Tabs } from '../../common/controls/Tabs';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getClasseDetail } from '../ClassPageApi';
import { AttendanceRows } from './AttendanceRows';
import { BookingCardTypes } from './BookingCardTypes';
import { ClassDetailHeader } from './ClassDetailHeader';
import { ClassLessons } from './ClassLessons';
import { ClassStudents, FixedStudents, OnlyStudent } from './ClassStudents';

/**
 * The page passes "lessons" as the chosen tab at all times. A tap on the other one opens a page of
 * its own and leaves the content here as it is.
 */
const TABS = [
  { id: 'lessons', name: '排课' },
  { id: 'assignments', name: '作业' },
] as const;

/** A class: who is in it, its lessons, and the way to everything else about it. */
export default function ClassDetail({ class_id = 0 }: { class_id?: number }) {
  const navigation = useNavigation();
  const loaded = useLoad((loading) => getClasseDetail({ class_id }, loading), { of: 'class.id' });
  // Undefined until the class has loaded, so no settings button shows before then; false for a
  // read-only class. The student sections are not given it, as their add row reads read_only
  // itself.
  const canChange = loaded.data && !loaded.data.read_only;
  const openSetting = () => jumpPage(navigation, 'change_class_setting', { class_id });

  return (
    <Page right={canChange && <IconButton icon={Ellipsis} label="更多" onPress={openSetting} />}>
      <Loaded {...loaded}>
        {({ class: of, area_type }) => {
          const isGroup = of.type === 'group';
          const isBooked = !!of.appointment_enable;
          const openAssignments = () =>
            jumpPage(navigation, 'assignments_new', {
              from: 'class_detail',
              classes: { class_id, name: of.name },
            });
          // A group without bookings has its students above the lessons; one with bookings has its
          // card types and fixed students below them. A one-to-one class shows its single student
          // either way, but loses the attendance rows if it takes bookings.
          return (
            <Scroll refreshing={loaded.refreshing} pull={loaded.pull}>
              <ClassDetailHeader detail={of} area_type={area_type} />
              <Tabs
                underCard
                tabs={TABS}
                chosen="lessons"
                onChange={(tab) => tab === 'assignments' && openAssignments()}
              />
              {!isGroup && <OnlyStudent student={of.students?.[0]} />}
              {isGroup && !isBooked && <ClassStudents detail={of} />}
              <ClassLessons detail={of} canChange={canChange} />
              {isGroup && isBooked && (
                <>
                  <BookingCardTypes detail={of} />
                  <Rows>
                    <FixedStudents detail={of} />
                  </Rows>
                </>
              )}
              {!isBooked && <AttendanceRows class_id={of.id} />}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}
