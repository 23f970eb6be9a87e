/*
 * Shows two tables on make-ups for one period: how many were completed, and what they consumed.
 * useParts runs both requests from one query, and each reply goes to a PartCard of its own, so one
 * can fail and offer a retry while the other stays readable. Changing the period reloads both.
 */
import { PartCard } from '../../analysis/frame/PartCard';
import { useParts } from '../../analysis/frame/useParts';
import { GroupTable } from '../../analysis/GroupTable';
import { PeriodMenu } from '../../analysis/PeriodMenu';
import { text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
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
  // The keys rate and use are the names under which the parts come back in the render function
  // below. The query is split off for the period menu.
  const { query, ...analysis } = useParts(
    {
      rate: requestStudentsMakeupsAnalysisCompleteRate,
      use: requestStudentsMakeupsAnalysisConsume,
    },
    { query: { start_ts, end_ts } },
  );
  // The totals of use fall back to 0 inside its PartCard, that is, for a reply that lacks a field;
  // a failed request shows no such sentence.
  return (
    <Page>
      <Loaded {...analysis}>
        {({ rate, use }) => (
          <Scroll>
            <PeriodMenu period={query} onChange={(period) => analysis.reload(period)} />
            <PartCard title="补课完成率分析" part={rate} retry={analysis.reload}>
              {({ list }) => <GroupTable rows={list} columns={RATES} />}
            </PartCard>
            <PartCard title="补课消耗统计" part={use} retry={analysis.reload}>
              {({ total_consume_lesson_count = 0, total_consume_yuan = 0, list }) => (
                <>
                  <Text style={text.small}>
                    共消耗{total_consume_lesson_count}课时，{total_consume_yuan}元储值额
                  </Text>
                  <GroupTable rows={list} columns={USES} />
                </>
              )}
            </PartCard>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * The keys are the column headings. RATES and USES stand below the component but are read only
 * when it is drawn, by which time the module has run to its end.
 */
const RATES = {
  补课人次: ({ makeup_count }: MakeupRate) => makeup_count,
  完成人次: ({ makeup_finished_count }: MakeupRate) => makeup_finished_count,
  // The rate comes as text with its percent sign, such as 66.67%, and is shown unchanged; a row
  // without one gets an empty cell.
  完成率: ({ complete_rate = '' }: MakeupRate) => complete_rate,
};
const USES = {
  补课完成人次: ({ makeup_finished_count }: MakeupUse) => makeup_finished_count,
  消耗课时数: ({ consume_lesson_count }: MakeupUse) => consume_lesson_count,
  消耗储值额: ({ consume_yuan }: MakeupUse) => consume_yuan,
};
