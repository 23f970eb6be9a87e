/*
 * Fills the shared picker with the courses, noting the number of classes where there are some: 3
 * gives “有3个班”, 0 an empty note.
 */
import { LOADING } from '../../app/api';
import { getOrgCourses } from '../../resources/ResourceApi';
import { type LimitPage, LimitPicker } from './LimitPicker';

/** The courses that a card type pays for. */
export default function CardTypeSelCourse(page: LimitPage) {
  return (
    <LimitPicker
      {...page}
      all="所有课程"
      load={async () => (await getOrgCourses({}, LOADING)).courses}
      look={({ class_count }) => ({ note: class_count ? `有${class_count}个班` : '' })}
    />
  );
}
