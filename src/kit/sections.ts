import type { ComponentType } from 'react';
import { AddRows } from './AddRows';
import { Attachments } from './Attachments';
import { AttachmentsEditing } from './AttachmentsEditing';
import { Avatars } from './Avatars';
import { Buttons } from './Buttons';
import { Calendar } from './Calendar';
import { Cards } from './Cards';
import { Charts } from './Charts';
import { Chips } from './Chips';
import { Choosing } from './Choosing';
import { Codes } from './Codes';
import { CustomFields } from './CustomFields';
import { Empty } from './Empty';
import { Failed } from './Failed';
import { Figures } from './Figures';
import { Flight } from './Flight';
import { FollowUps } from './FollowUps';
import { FormRows } from './FormRows';
import { FormStates } from './FormStates';
import { Joining } from './Joining';
import { JoiningPickers } from './JoiningPickers';
import { LessonPickers } from './LessonPickers';
import { LetterList } from './LetterList';
import { ListRows } from './ListRows';
import { ListStates } from './ListStates';
import { LongTexts } from './LongTexts';
import { Months } from './Months';
import { NumberRows } from './NumberRows';
import { Operations } from './Operations';
import { OrgPickers } from './OrgPickers';
import { Pickers } from './Pickers';
import { Pills } from './Pills';
import { Reviews } from './Reviews';
import { ReviewTools } from './ReviewTools';
import { Searching } from './Searching';
import { SectionTabs } from './SectionTabs';
import { Sharing } from './Sharing';
import { Sheets } from './Sheets';
import { Students } from './Students';
import { TimeSlots } from './TimeSlots';

/**
 * What the page shows, in this order; on a tablet in two columns. A new control gets a small file and
 * a line here.
 */
export const columns: Record<string, ComponentType>[] = [
  {
    Tabs: SectionTabs,
    'Form rows: filled, placeholder, choice, switch': FormRows,
    'List rows: one line, two lines': ListRows,
    'Chips: choice, action, count, state': Chips,
    'Buttons: primary, secondary, quiet, disabled, destructive': Buttons,
    'Several things to do with a card': Pills,
    'Avatars: 60, 40, 30, 24; initial; none': Avatars,
    'Months of a list': Months,
    'A long list under letters': LetterList,
    'Students: search, filters, those chosen': Students,
    'More of a form: picture, required, unit, fixed, note, disabled': FormStates,
    'Numbers with a cap, and how long something is valid': NumberRows,
    'More of a list: heading, value, state, taken': ListStates,
    'Rows that add something': AddRows,
    'Several of a list, or all': Choosing,
    'A code to scan, and the scanner': Codes,
    'Follow-up records: a timeline, and without it': FollowUps,
  },
  {
    Empty,
    'First load failed': Failed,
    'Sheet: title row, rows, one button': Sheets,
    'Pickers: one, several, a short text': Pickers,
    'Before students join: clashes, a question': Joining,
    'Pickers that know who and what is free': LessonPickers,
    'Deductions, courses, joining a lesson': JoiningPickers,
    'Pickers of an org: staff, campus, teaching sites': OrgPickers,
    'Cards of a student, a card type and its prices': Cards,
    'A student: invitation, campus, time to join': Sharing,
    'Operations of a sheet, and a row that is busy': Operations,
    'Time ranges and days': TimeSlots,
    'Any day, month by month': Calendar,
    'The search over a list': Searching,
    'Figures and rings': Figures,
    'Long text': LongTexts,
    'Fields that staff define, in an order of their own': CustomFields,
    Attachments,
    'Attachments of a form: stored, on their way, failed': AttachmentsEditing,
    'A review, with praises and comments': Reviews,
    'Writing a review, and what scores are given for': ReviewTools,
    'A ball that flies to a selection': Flight,
    'Trends and shares: usual, percentages, one day, bars alone, none': Charts,
  },
];
