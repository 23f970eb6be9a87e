import type { Period } from '../../analysis/GroupCount';
import { GroupTable } from '../../analysis/GroupTable';
import { PeriodMenu } from '../../analysis/PeriodMenu';
import type { ApiError } from '../../app/api';
import { text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type MakeupRate,
  type MakeupUse,
  requestStudentsMakeupsAnalysisCompleteRate,
  requestStudentsMakeupsAnalysisConsume,
} from '../MakeupApi';

/** Both halves of the page. One that fails is empty, unless both do. */
async function loadBoth(period: Period) {
  const [rate, use] = await Promise.allSettled([
    requestStudentsMakeupsAnalysisCompleteRate(period),
    requestStudentsMakeupsAnalysisConsume(period),
  ]);
  if (rate.status === 'rejected' && use.status === 'rejected') throw rate.reason as ApiError;
  return {
    rates: rate.status === 'fulfilled' ? rate.value.list : undefined,
    use: use.status === 'fulfilled' ? use.value : {},
  };
}

/** How many of the make-ups arranged in a time took place, and what they took off cards. */
export default function StudentMakeUpAnalysisDetail({ start_ts = 0, end_ts = 0 }) {
  const { query, ...loaded } = useLoad((_, period) => loadBoth(period), {
    query: { start_ts, end_ts },
  });
  return (
    <Page>
      <Loaded {...loaded}>
        {({ rates, use: { list, total_consume_lesson_count = 0, total_consume_yuan = 0 } }) => (
          <Scroll>
            <PeriodMenu period={query} onChange={loaded.reload} />
            <Card title="补课完成率分析">
              <GroupTable rows={rates} columns={RATES} />
            </Card>
            <Card title="补课消耗统计">
              <Text style={text.small}>
                共消耗{total_consume_lesson_count}课时，{total_consume_yuan}元储值额
              </Text>
              <GroupTable rows={list} columns={USES} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const RATES = {
  补课人次: ({ makeup_count }: MakeupRate) => makeup_count,
  完成人次: ({ makeup_finished_count }: MakeupRate) => makeup_finished_count,
  完成率: ({ complete_rate = '' }: MakeupRate) => complete_rate,
};
const USES = {
  补课完成人次: ({ makeup_finished_count }: MakeupUse) => makeup_finished_count,
  消耗课时数: ({ consume_lesson_count }: MakeupUse) => consume_lesson_count,
  消耗储值额: ({ consume_yuan }: MakeupUse) => consume_yuan,
};
