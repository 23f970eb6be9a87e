import { accountPages } from './account/pages';
import { analysisPages } from './analysis/pages';
import { page, unbuilt } from './app/page';
import type { Needed } from './app/pageTable';
import { attendancePages } from './attendance/pages';
import { cardsPages } from './cards/pages';
import { classesPages } from './classes/pages';
import { crmPages } from './crm/pages';
import { facePages } from './face/pages';
import { financePages } from './finance/pages';
import { growthPages } from './growth/pages';
import { homeworkPages } from './homework/pages';
import { lessonsPages } from './lessons/pages';
import { lifecyclePages } from './lifecycle/pages';
import { ordersPages } from './orders/pages';
import { orgPages } from './org/pages';
import { parentPages } from './parent/pages';
import { pointsPages } from './points/pages';
import { renewalsPages } from './renewals/pages';
import { resourcesPages } from './resources/pages';
import { schedulingPages } from './scheduling/pages';
import { settlementPages } from './settlement/pages';
import { studentsPages } from './students/pages';
import { sundriesPages } from './sundries/pages';

/** Every page that a window can open, by the name the shell knows it under. */
export const pages = {
  ...accountPages,
  ...orgPages,
  ...resourcesPages,
  ...lessonsPages,
  ...attendancePages,
  ...classesPages,
  ...studentsPages,
  ...cardsPages,
  ...schedulingPages,
  ...ordersPages,
  ...financePages,
  ...settlementPages,
  ...lifecyclePages,
  ...crmPages,
  ...renewalsPages,
  ...homeworkPages,
  ...growthPages,
  ...analysisPages,
  ...facePages,
  ...pointsPages,
  ...sundriesPages,
  ...parentPages,
};

/** The home tabs. The shell opens each in a window of its own. */
export const tabPages = {
  signs: page('', () => import('./lessons/roll_call/Sign'), 'lesson_detail'),
  classes: page('班级', () => import('./classes/tab/Classes'), 'class_detail'),
  students: page('学员', () => import('./students/tab/Students')),
  crm: unbuilt(),
  workbench: page('工作台', () => import('./home/workbench/Workbench')),
  my: page('', () => import('./home/my/My')),
  data: unbuilt('数据'),
  manage: page('', () => import('./home/manage/Manage')),
};

/** What these pages can't be drawn without: an address that lacks it opens the home alone. */
export const needed: Needed = {
  change_multi_lesson_consume: 'support_card_categories',
  change_teacher: 'teachers',
  history_lesson_content_list: 'backPageName',
  lesson_change_time: 'start_time',
  lesson_detail: 'lesson_id',
  lesson_notify_select_student: 'students',
  multi_select_card_category: 'support_card_categories',
  select_lesson: 'type',
  student_card_move_in: 'move_out_info',
  student_info_form: 'from',
  update_org_info: 'type',
  verify_code: 'mobile',
};
