import { accountPages } from './account/pages';
import { analysisPages } from './analysis/pages';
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
