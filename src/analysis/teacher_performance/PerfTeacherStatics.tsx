import { Page } from '../../app/Page';
import { PerfRankings, useRankings } from './PerfRankings';

/** Teachers' performance, for whoever can't change who may see it. */
export default function PerfTeacherStatics() {
  const rankings = useRankings();
  return (
    <Page>
      <PerfRankings {...rankings} />
    </Page>
  );
}
