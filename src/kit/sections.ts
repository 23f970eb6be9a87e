import type { ComponentType } from 'react';
import { AddRows } from './AddRows';
import { Analyses } from './Analyses';
import { Assistant } from './Assistant';
import { Attachments } from './Attachments';
import { AttachmentsEditing } from './AttachmentsEditing';
import { Avatars } from './Avatars';
import { Banners } from './Banners';
import { Buttons } from './Buttons';
import { Calendar } from './Calendar';
import { Cards } from './Cards';
import { Charts } from './Charts';
import { Chips } from './Chips';
import { Choosing } from './Choosing';
import { Classes } from './Classes';
import { Codes } from './Codes';
import { Counts } from './Counts';
import { CustomFields } from './CustomFields';
import { DaysAndTimes } from './DaysAndTimes';
import { Deductions } from './Deductions';
import { Deleting } from './Deleting';
import { Empty } from './Empty';
import { Failed } from './Failed';
import { Figures } from './Figures';
import { Filters } from './Filters';
import { Flight } from './Flight';
import { FollowUps } from './FollowUps';
import { FormRows } from './FormRows';
import { FormStates } from './FormStates';
import { Joining } from './Joining';
import { JoiningPickers } from './JoiningPickers';
import { LeadRows } from './Leads';
import { LessonPickers } from './LessonPickers';
import { LetterList } from './LetterList';
import { ListEnds } from './ListEnds';
import { ListRows } from './ListRows';
import { ListStates } from './ListStates';
import { LongTexts } from './LongTexts';
import { Months } from './Months';
import { NumberRows } from './NumberRows';
import { Operations } from './Operations';
import { Ordering } from './Ordering';
import { OrderRows } from './OrderRows';
import { OrgPickers } from './OrgPickers';
import { Pickers } from './Pickers';
import { Pills } from './Pills';
import { Purchases } from './Purchases';
import { Questions } from './Questions';
import { Reviews } from './Reviews';
import { ReviewTools } from './ReviewTools';
import { Searching } from './Searching';
import { SectionTabs } from './SectionTabs';
import { Sharing } from './Sharing';
import { Sheets } from './Sheets';
import { Students } from './Students';
import { Texts } from './Texts';
import { TimeSlots } from './TimeSlots';
import { Titles } from './Titles';

/**
 * What the page shows, tab by tab; on a tablet in two columns. A new control gets a small file and a
 * line here.
 */
export const tabs: Record<string, Record<string, ComponentType>> = {
  Controls: {
    Tabs: SectionTabs,
    'Chips: choice, filter, action, count, state': Chips,
    'Buttons: primary, secondary, quiet, disabled, destructive': Buttons,
    'Several things to do with a card': Pills,
    'Of a header: two lines, a menu, quieter buttons': Titles,
    'What should be seen to: with an arrow, with a button': Banners,
    'Avatars: 60, 40, 30, 24; initial; none': Avatars,
    'Figures and rings': Figures,
    'A name with its tags, figures in a text, facts, a text that unfolds': Texts,
    Empty,
    'First load failed': Failed,
    'A code to scan, and the scanner': Codes,
    'A ball that flies to a selection': Flight,
  },
  Forms: {
    'Form rows: filled, placeholder, choice, switch': FormRows,
    'More of a form: picture, required, unit, fixed, note, disabled': FormStates,
    'Numbers with a cap, and how long something is valid': NumberRows,
    'A count that steps, and is typed': Counts,
    'Days and times, and a note between cards': DaysAndTimes,
    'Who teaches and where: the pickers know who and what is free': LessonPickers,
    'What a lesson deducts from which card': Deductions,
    'Rows that add something': AddRows,
    'Fields that staff define, in an order of their own': CustomFields,
    'An order: its discount, a way back for money, its note, who sold it': Ordering,
    'Long text': LongTexts,
    'Attachments of a form: stored, on their way, failed': AttachmentsEditing,
    'Writing a review, and what scores are given for': ReviewTools,
  },
  Lists: {
    'List rows: one line, two lines': ListRows,
    'More of a list: heading, value, state, taken': ListStates,
    'Months of a list': Months,
    'Quick filters over a list, and the panel with all others': Filters,
    'Under the rows: more on their way, or failed': ListEnds,
    'Something of a list is deleted: by a menu, by a mark': Deleting,
    'Several of a list, or all': Choosing,
    'The search over a list': Searching,
    'Students: search, filters, those chosen': Students,
    'A class, one with room left, a lesson': Classes,
    'A long list under letters': LetterList,
  },
  Pickers: {
    'Questions of the system: yes or no, actions, a wheel, a month': Questions,
    'Sheet: title row, rows, one button': Sheets,
    'Operations of a sheet, and a row that is busy': Operations,
    'Pickers: one, several, a short text': Pickers,
    'Pickers of an org: staff, campus, teaching sites': OrgPickers,
    'Deductions, courses, joining a lesson': JoiningPickers,
    'Before students join: clashes, a question': Joining,
    'A student: invitation, campus, time to join': Sharing,
    'Time ranges and days': TimeSlots,
    'Any day, month by month': Calendar,
  },
  Records: {
    'Cards of a student, a card type and its prices': Cards,
    'What is ordered: a purchase is swiped to the left to be deleted': Purchases,
    'A lead: followed, due, enrolled, given up; and who follows it': LeadRows,
    'Orders: paid, in arrears, with money coming back, for nobody yet, cancelled': OrderRows,
    'Follow-up records: a timeline, and without it': FollowUps,
    'A review, with praises and comments': Reviews,
    Attachments,
    'The assistant of a lesson, and what it may say': Assistant,
    'An analysis: days or a preset, totals that are tabs, a ranking, what failed': Analyses,
    'Trends and shares: usual, percentages, one day, none, bars alone': Charts,
  },
};
