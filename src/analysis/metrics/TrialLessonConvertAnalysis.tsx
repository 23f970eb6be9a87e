/*
 * Draws the page about trial lessons: a funnel, the reasons for absences, and rows grouped by a
 * chosen dimension. useAnalysis keeps the query and gives its loaders the current period. Its
 * result goes to AnalysisPage, which hands the two parts to the child function below.
 */
import {
  getDashboardTrialLessonConvertAnalysis,
  getDashboardTrialLessonConvertFunnel,
  getDashboardTrialLessonNoAttendancesReason,
  type LeadsDimension,
} from '../AnalysisApi/crm';
import { TRIAL_LESSON_CONVERT_OPTIONS, TRIAL_LESSON_DATA_MENU_OPTIONS } from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { rangeOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { AbsenceCard } from './AbsenceCard';
import { TrialFunnel } from './TrialFunnel';

/** How many of those who were to try a lesson came, and how many enrolled. */
export default function TrialLessonConvertAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: 'follow_user', figure: 'convert_rate' },
    parts: {
      // Neither part reads the dimension or the figure, so both ask for the same whichever of
      // those is chosen. rangeToToday cuts a running period short: on 10 May, the month of May
      // ends at the 10th.
      funnel: ({ period }, loading) =>
        getDashboardTrialLessonConvertFunnel(rangeToToday(period), loading),
      absences: ({ period }, loading) =>
        getDashboardTrialLessonNoAttendancesReason(rangeToToday(period), loading),
    },
    // The cast isn't checked at run time, so each dimension offered in the options has to be one
    // that this request accepts. The figure isn't sent.
    rows: ({ period, dimension }, _, loading) =>
      getDashboardTrialLessonConvertAnalysis(
        { ...rangeOf(period), group_by: dimension as LeadsDimension | 'teacher' },
        loading,
      ),
  });

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={TRIAL_LESSON_CONVERT_OPTIONS}
      dataMenuOptions={TRIAL_LESSON_DATA_MENU_OPTIONS}
    >
      {({ funnel, absences }) => (
        <>
          <PartCard title="试听转化率" part={funnel} retry={analysis.list.reload}>
            {({ funnel = [] }) => <TrialFunnel steps={funnel} />}
          </PartCard>
          <AbsenceCard title="试听未到原因分布" part={absences} retry={analysis.list.reload} />
        </>
      )}
    </AnalysisPage>
  );
}
