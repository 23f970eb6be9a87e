import { useParts } from '../../analysis/frame/useParts';
import { GroupTable } from '../../analysis/GroupTable';
import { PeriodMenu } from '../../analysis/PeriodMenu';
import { text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import {
  type MakeupRate,
  type MakeupUse,
  requestStudentsMakeupsAnalysisCompleteRate,
  requestStudentsMakeupsAnalysisConsume,
} from '../MakeupApi';

/** How many of the make-ups arranged in a time took place, and what they took off cards. */
export default function StudentMakeUpAnalysisDetail({ start_ts = 0, end_ts = 0 }) {
  const { query, ...analysis } = useParts(
    {
      rate: requestStudentsMakeupsAnalysisCompleteRate,
      use: requestStudentsMakeupsAnalysisConsume,
    },
    { query: { start_ts, end_ts } },
  );
  return (
    <Page>
      <Loaded {...analysis}>
        {({ rate, use: { data: use } }) => (
          <Scroll>
            <PeriodMenu period={query} onChange={(period) => analysis.reload(period)} />
            <Card title="补课完成率分析">
              <GroupTable rows={rate.data?.list} columns={RATES} />
            </Card>
            <Card title="补课消耗统计">
              <Text style={text.small}>
                共消耗{use?.total_consume_lesson_count ?? 0}课时，{use?.total_consume_yuan ?? 0}
                元储值额
              </Text>
              <GroupTable rows={use?.list} columns={USES} />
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
