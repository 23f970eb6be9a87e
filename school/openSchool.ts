import { accountRoutes } from './account/account';
import { loginRoutes } from './account/login';
import { incomeRoutes } from './analysis/income';
import { consumeRoutes } from './attendance/consumes';
import { courtRoutes } from './attendance/courts';
import { signRecordRoutes } from './attendance/signRecords';
import { signRoutes } from './attendance/signs';
import { signCreditRoutes } from './attendance/signsCredit';
import { signDetailRoutes } from './attendance/signsDetail';
import { signFixingRoutes } from './attendance/signsFixing';
import { closeDays } from './books/days';
import { closedCardRoutes } from './cards/boundCards';
import { cardChangeRoutes } from './cards/cardChanges';
import { cardConsumeRoutes } from './cards/cardConsumes';
import { cardTypeChangeRoutes } from './cards/cardTypeChanges';
import { cardTypeRoutes } from './cards/cardTypes';
import { studentCardRoutes } from './cards/studentCards';
import { classCardRoutes } from './classes/classCards';
import { classCreatingRoutes } from './classes/classCreating';
import { classRoutes } from './classes/classes';
import { classGroupRoutes } from './classes/classGroups';
import { classLessonRoutes } from './classes/classLessons';
import { classPageRoutes } from './classes/classPage';
import { classPhotoRoutes } from './classes/classPhotos';
import { classRecordRoutes } from './classes/classRecord';
import { classSettingRoutes } from './classes/classSetting';
import { membershipRoutes } from './classes/memberships';
import { serve } from './common/routes';
import { leadRoutes } from './crm/leads';
import { fileRoutes } from './files/objectStore';
import { ossRoutes } from './files/oss';
import { financeRoutes } from './finance/finance';
import { growthRoutes } from './growth/growthRoutes';
import { workbenchRoutes } from './home/workbench';
import { leaveRequestRoutes } from './lessons/leaveRequests';
import { lessonGuestRoutes } from './lessons/lessonGuests';
import { lessonNoticeRoutes } from './lessons/lessonNotices';
import { lessonAddingRoutes } from './lessons/lessonsAdding';
import { lessonsByDayRoutes } from './lessons/lessonsByDay';
import { lessonChangingRoutes } from './lessons/lessonsChanging';
import { lessonDetailRoutes } from './lessons/lessonsDetail';
import { lessonMakeupRoutes } from './lessons/lessonsMakeups';
import { lessonRosterRoutes } from './lessons/lessonsRoster';
import { teachContentRoutes } from './lessons/teachContents';
import { studentOrderRoutes } from './orders/studentOrders';
import { logged } from './org/changes';
import { hiringRoutes } from './org/hiring';
import { logRoutes } from './org/logs';
import { newOrgRoutes } from './org/newOrgs';
import { orgDataRoutes } from './org/orgData';
import { orgInfoRoutes } from './org/orgInfo';
import { orgRulesRoutes } from './org/orgRules';
import { orgRoutes } from './org/orgs';
import { scopeRoutes } from './org/scopes';
import { sourceRoutes } from './org/sources';
import { staffRoutes } from './org/staff';
import { staffChoiceRoutes } from './org/staffChoices';
import { supportRoutes } from './org/support';
import { courseResourceRoutes } from './resources/courseResources';
import { fieldRoutes } from './resources/fields';
import { resourceRoutes } from './resources/resources';
import { sampleSchool } from './sample/sampleSchool';
import { bookingRulesRoutes } from './scheduling/bookingRules';
import { dayTimeRoutes } from './scheduling/dayTimes';
import { schedulingRoutes } from './scheduling/scheduling';
import { teacherTimeRoutes } from './scheduling/teacherTimes';
import { allocationRoutes } from './students/allocation';
import { studentAttendanceRoutes } from './students/studentAttendance';
import { studentCopyRoutes } from './students/studentCopy';
import { studentRecordRoutes } from './students/studentRecord';
import { studentRoutes } from './students/students';
import { studentsHomeRoutes } from './students/studentsHome';
import { studentTagRoutes } from './students/studentTags';
import { planAhead } from './timetable/rules';

const routes = {
  ...loginRoutes,
  ...accountRoutes,
  ...orgRoutes,
  ...orgInfoRoutes,
  ...orgRulesRoutes,
  ...newOrgRoutes,
  ...orgDataRoutes,
  ...sourceRoutes,
  ...logRoutes,
  ...supportRoutes,
  ...workbenchRoutes,
  ...staffRoutes,
  ...staffChoiceRoutes,
  ...hiringRoutes,
  ...scopeRoutes,
  ...resourceRoutes,
  ...courseResourceRoutes,
  ...fieldRoutes,
  ...classRoutes,
  ...classGroupRoutes,
  ...classPageRoutes,
  ...classCardRoutes,
  ...classLessonRoutes,
  ...classSettingRoutes,
  ...classPhotoRoutes,
  ...classCreatingRoutes,
  ...membershipRoutes,
  ...classRecordRoutes,
  ...allocationRoutes,
  ...schedulingRoutes,
  ...dayTimeRoutes,
  ...bookingRulesRoutes,
  ...teacherTimeRoutes,
  ...lessonsByDayRoutes,
  ...lessonDetailRoutes,
  ...teachContentRoutes,
  ...growthRoutes,
  ...lessonChangingRoutes,
  ...lessonRosterRoutes,
  ...lessonGuestRoutes,
  ...lessonNoticeRoutes,
  ...leaveRequestRoutes,
  ...leadRoutes,
  ...lessonAddingRoutes,
  ...lessonMakeupRoutes,
  ...signRoutes,
  ...signDetailRoutes,
  ...signCreditRoutes,
  ...signFixingRoutes,
  ...signRecordRoutes,
  ...consumeRoutes,
  ...courtRoutes,
  ...studentRoutes,
  ...studentRecordRoutes,
  ...studentAttendanceRoutes,
  ...studentTagRoutes,
  ...studentsHomeRoutes,
  ...studentCopyRoutes,
  ...cardTypeRoutes,
  ...cardTypeChangeRoutes,
  ...closedCardRoutes,
  ...cardChangeRoutes,
  ...cardConsumeRoutes,
  ...studentCardRoutes,
  ...studentOrderRoutes,
  ...financeRoutes,
  ...incomeRoutes,
  ...ossRoutes,
  ...fileRoutes,
};

/** A school's records, and the server that answers from them. */
export function openSchool(records = sampleSchool()) {
  const reply = serve(records, logged(routes));
  return {
    records,
    fetch(request: Request) {
      closeDays(records);
      planAhead(records);
      return reply(request);
    },
  };
}
