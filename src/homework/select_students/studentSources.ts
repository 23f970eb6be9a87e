/*
 * Decides, for each kind of student list, the title, the request that loads it, the one that
 * searches it, and how the result is labelled. `sourceOf` sends nothing itself: it returns
 * functions, which the page calls when it loads or searches.
 */
import { LOADING } from '../../app/api';
import { getSearchClassStudent, getSearchLessonStudent } from '../../lessons/LessonApi/detail';
import {
  getOrgCanSendWechatMassStudents,
  getOrgWechatMassStudents,
} from '../../parent/mass/WechatMassApi';
import type { Student } from '../../students/Student';
import {
  getStudentSearch,
  requestClassStudentAlphaList,
  requestLessonsStudentAlphaList,
} from '../../students/StudentApi/lists';

/** Whose students are offered. */
export type Whose =
  | { type: 'assignments_lesson'; lesson_id: number }
  | { type: 'assignments_class'; class_id: number }
  /** Who can be written to in WeChat. */
  | { type: 'wechat_mass' }
  /** Who was written to: nobody can be chosen. */
  | { type: 'wechat_mass_preview_students'; wechat_mass_id: number };

interface Source {
  title: string;
  /** Under the letters that their names begin with. */
  load: () => Promise<{ students?: Record<string, Student[]> }>;
  /**
   * Absent where nobody can be chosen. Its answer is a plain list without letters, unlike that of
   * `load`.
   */
  find?: (kw: string) => Promise<{ students?: Student[] }>;
  /** What the page that gets the choice knows it by. */
  refer?: { select_students_type: 'lesson' | 'class'; select_students_refer_id: number };
}

/**
 * The optional parts carry meaning: without `refer`, the page hands back the students alone.
 */
export function sourceOf(whose: Whose): Source {
  switch (whose.type) {
    case 'assignments_lesson': {
      const { lesson_id } = whose;
      return {
        title: '选择本节课学员',
        // The loads pass `LOADING` along; the searches, which run while the user types, don't.
        load: () => requestLessonsStudentAlphaList({ lesson_id }, LOADING),
        find: (kw) => getSearchLessonStudent({ kw, lesson_id }),
        refer: { select_students_type: 'lesson', select_students_refer_id: lesson_id },
      };
    }
    case 'wechat_mass':
      return {
        title: '选择学员',
        load: () => getOrgCanSendWechatMassStudents({}, LOADING),
        // Isn't limited to those who can be written to; the page narrows the answer down to the
        // loaded list.
        find: (kw) => getStudentSearch({ kw }),
      };
    case 'wechat_mass_preview_students': {
      const { wechat_mass_id } = whose;
      return {
        title: '群发学员',
        load: () => getOrgWechatMassStudents({ wechat_mass_id }, LOADING),
      };
    }
    // Only `assignments_class` is left here, which is why `class_id` can be read. A new member of
    // `Whose` without that field would fail to compile at this place until it gets its own case.
    default: {
      const { class_id } = whose;
      return {
        title: '选择班级学员',
        load: () => requestClassStudentAlphaList({ class_id }, LOADING),
        find: (kw) => getSearchClassStudent({ kw, class_id }),
        refer: { select_students_type: 'class', select_students_refer_id: class_id },
      };
    }
  }
}
