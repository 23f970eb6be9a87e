/*
 * Shows the additions to classes in a period by handing GroupAnalysis its heading, groupings,
 * request and single column; the period from the props is passed on as it came.
 */
import { GroupAnalysis } from '../../analysis/GroupAnalysis';
import type { Period } from '../../analysis/GroupCount';
import { requestStudentAddStreamsAnalysis } from '../MovementApi';
import { STREAM_WAYS } from './groupWays';

/** How many students came into classes in a time. */
export default function AddStreamAnalysisDetail(period: Partial<Period>) {
  return (
    <GroupAnalysis
      {...period}
      heading="新增分班统计"
      ways={STREAM_WAYS}
      load={requestStudentAddStreamsAnalysis}
      columns={{ 新增分班人次: ({ add_count }) => add_count }}
    />
  );
}
