import type { ComponentType } from 'react';
import type { Closable } from '../../app/useModal';
import { SelectCardTypeModal } from '../../cards/SelectCardTypeModal';
import type { StaffMember } from '../../org/StaffMember';
import { SelectCoursesModal } from '../../resources/SelectCoursesModal';
import { SelectLearningStationsModal } from '../../resources/SelectLearningStationsModal';
import type { RenewTeacher, RenewTeacherStrategy } from '../RenewPlan';

export interface Named {
  id: number;
  name: string;
}

/** A teacher, with what they take care of. */
export interface RenewTeacherScope {
  teacher: StaffMember;
  items: Named[];
}

interface ScopePicker extends Closable<Named[]> {
  chosen?: Named[];
  disabled_ids?: number[];
  location_type?: string;
}

export interface Strategy {
  title: string;
  /** Explains it under the form. */
  hint?: string;
  /** Each teacher takes care of a part, which this picks. */
  scope?: {
    key: keyof Omit<RenewTeacher, 'teacher_id'>;
    picker: ComponentType<ScopePicker>;
    placeholder: string;
    /** Said after the name of whoever has none. */
    missing: string;
  };
}

/** The ways to find who follows a card up. `place` is what the org calls its teaching sites. */
export const strategiesFor = (place: string): Record<RenewTeacherStrategy, Strategy> => ({
  earliest_class_teacher: {
    title: '最先分到的班级老师',
    hint: '如果班级存在多个授课老师，则随机选择一名未离职的老师作为续费老师',
  },
  newest_class_teacher: { title: '最新分到的班级老师' },
  course: {
    title: '按课程分配',
    scope: {
      key: 'course_ids',
      picker: SelectCoursesModal as ComponentType<ScopePicker>,
      placeholder: '选择负责的课程',
      missing: '未设置对应的课程',
    },
  },
  card_type: {
    title: '按课卡分配',
    scope: {
      key: 'card_type_ids',
      picker: SelectCardTypeModal,
      placeholder: '选择负责的课卡',
      missing: '未设置对应的课卡',
    },
  },
  learning_station: {
    title: `按${place}分配`,
    scope: {
      key: 'learning_station_ids',
      picker: SelectLearningStationsModal,
      placeholder: `选择负责的${place}`,
      missing: '未设置对应的教学点',
    },
  },
  student_server: { title: '学员学管师', hint: '如果未分配学管师，则续费跟进人留空' },
  fixed_teacher: { title: '固定一人' },
});
