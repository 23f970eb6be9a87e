/*
 * Loads the org's courses and lists them, with a picture in front when there are none. A press
 * hands the whole course to onPick, which opens the next step in the parent. While the parent
 * passes no onPick the courses can be seen but are disabled, so nothing goes on before the parent
 * is ready for it.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import { Picture } from '../../app/Picture';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { Course } from '../../resources/Course';
import { CourseOption } from '../../resources/CourseOption';
import { getOrgCourses } from '../../resources/ResourceApi';

/** The courses that a one-to-one class can be made for, once the card that pays it is known. */
export function OneToOneCourses({ onPick }: { onPick?: (course: Course) => void }) {
  // The result is spread into Loaded, whose child runs with the reply. A reply without courses
  // counts as an empty list there.
  const courses = useLoad((loading) => getOrgCourses({}, loading), { again: false });
  return (
    <Loaded {...courses}>
      {({ courses = [] }) => (
        <Scroll>
          {!courses.length && <Picture icon={BookOpen} text="没有可选择的课程" />}
          <Rows>
            {courses.map((course) => (
              <CourseOption
                key={course.id}
                course={course}
                chosen={false}
                disabled={!onPick}
                onPress={() => onPick?.(course)}
              />
            ))}
          </Rows>
        </Scroll>
      )}
    </Loaded>
  );
}
