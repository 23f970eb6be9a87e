import { accountRoutes } from './account';
import { allocationRoutes } from './allocation';
import { bookingRulesRoutes } from './bookingRules';
import { closeDays } from './books/days';
import { closedCardRoutes } from './boundCards';
import { cardChangeRoutes } from './cardChanges';
import { cardConsumeRoutes } from './cardConsumes';
import { cardTypeChangeRoutes } from './cardTypeChanges';
import { cardTypeRoutes } from './cardTypes';
import { logged } from './changes';
import { classCardRoutes } from './classCards';
import { classCreatingRoutes } from './classCreating';
import { classRoutes } from './classes';
import { classGroupRoutes } from './classGroups';
import { classLessonRoutes } from './classLessons';
import { classPageRoutes } from './classPage';
import { classPhotoRoutes } from './classPhotos';
import { classRecordRoutes } from './classRecord';
import { classSettingRoutes } from './classSetting';
import { consumeRoutes } from './consumes';
import { courseResourceRoutes } from './courseResources';
import { courtRoutes } from './courts';
import { dayTimeRoutes } from './dayTimes';
import { fieldRoutes } from './fields';
import { financeRoutes } from './finance';
import { growthRoutes } from './growth/growthRoutes';
import { hiringRoutes } from './hiring';
import { incomeRoutes } from './income';
import { leadRoutes } from './leads';
import { leaveRequestRoutes } from './leaveRequests';
import { lessonGuestRoutes } from './lessonGuests';
import { lessonNoticeRoutes } from './lessonNotices';
import { lessonAddingRoutes } from './lessonsAdding';
import { lessonsByDayRoutes } from './lessonsByDay';
import { lessonChangingRoutes } from './lessonsChanging';
import { lessonDetailRoutes } from './lessonsDetail';
import { lessonMakeupRoutes } from './lessonsMakeups';
import { lessonRosterRoutes } from './lessonsRoster';
import { loginRoutes } from './login';
import { logRoutes } from './logs';
import { membershipRoutes } from './memberships';
import { newOrgRoutes } from './newOrgs';
import { fileRoutes } from './objectStore';
import { orgDataRoutes } from './orgData';
import { orgInfoRoutes } from './orgInfo';
import { orgRulesRoutes } from './orgRules';
import { orgRoutes } from './orgs';
import { ossRoutes } from './oss';
import { resourceRoutes } from './resources';
import { serve } from './routes';
import { sampleSchool } from './sample/sampleSchool';
import { schedulingRoutes } from './scheduling';
import { scopeRoutes } from './scopes';
import { signRecordRoutes } from './signRecords';
import { signRoutes } from './signs';
import { signCreditRoutes } from './signsCredit';
import { signDetailRoutes } from './signsDetail';
import { signFixingRoutes } from './signsFixing';
import { sourceRoutes } from './sources';
import { staffRoutes } from './staff';
import { staffChoiceRoutes } from './staffChoices';
import { studentAttendanceRoutes } from './studentAttendance';
import { studentCardRoutes } from './studentCards';
import { studentCopyRoutes } from './studentCopy';
import { studentOrderRoutes } from './studentOrders';
import { studentRecordRoutes } from './studentRecord';
import { studentRoutes } from './students';
import { studentsHomeRoutes } from './studentsHome';
import { studentTagRoutes } from './studentTags';
import { supportRoutes } from './support';
import { teachContentRoutes } from './teachContents';
import { teacherTimeRoutes } from './teacherTimes';
import { planAhead } from './timetable/rules';
import { workbenchRoutes } from './workbench';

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
