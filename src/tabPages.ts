import { page } from './app/page';

/** The home tabs. The shell opens each in a window of its own. */
export const tabPages = {
  signs: { ...page('', () => import('./lessons/roll_call/Sign')), rowPage: 'lesson_detail' },
  classes: { ...page('班级', () => import('./classes/tab/Classes')), rowPage: 'class_detail' },
  students: page('学员', () => import('./students/tab/Students')),
  crm: { ...page('', () => import('./crm/list/LeadsList')), rowPage: 'leads_detail' },
  workbench: page('工作台', () => import('./home/workbench/Workbench')),
  my: page('', () => import('./home/my/My')),
  data: page('数据', () => import('./analysis/data/Data')),
  manage: page('', () => import('./home/manage/Manage')),
};
