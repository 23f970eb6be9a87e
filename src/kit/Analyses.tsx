/*
 * Draws the analysis controls one under another on figures written into the code. The span of days
 * and the chosen flow are kept in local state and handed back to the controls that change them;
 * the ranks, cards and table below read neither. One part card is given data and the other an
 * error, so both outcomes of a load can be seen side by side.
 */
import { useState } from 'react';
import { DaysFilter, daysIn, FilterLine } from '../analysis/frame/DaysFilter';
import { FigureTabs } from '../analysis/frame/FigureTabs';
import { PartCard } from '../analysis/frame/PartCard';
import { RankRow } from '../analysis/frame/RankRow';
import { GroupTable } from '../analysis/GroupTable';
import { ApiError } from '../app/api';
import { toast } from '../app/NativeUtils/feedback';
import { Card } from '../common/controls/Card';
import { Figure } from '../common/controls/Figure';
import { Row } from '../common/controls/Row';
import { Rows } from '../common/controls/Rows';

/**
 * The chosen flow is kept as one of these ids, and its starting value 'inflow' has to match an
 * entry here.
 */
const FLOWS = [
  { id: 'inflow', name: '流入', amount: 12846000 },
  { id: 'outflow', name: '流出', amount: 4358260 },
];

/**
 * A row names either a staff member or a class. The order within counts matters, because the
 * columns read it by position.
 */
const MAKEUPS = [
  { staff: { name: '周子航' }, counts: [12, 9, '75.00%'] },
  { class: { name: 'Python编程进阶2班' }, counts: [3, 3, '100.00%'] },
];
/**
 * Each function picks one cell out of a row. For the first row they give 12, 9 and '75.00%', the
 * last being 9 / 12 already written as text, so changing a count does not change the rate.
 */
const COLUMNS = {
  补课人次: ({ counts }: (typeof MAKEUPS)[number]) => counts[0],
  完成人次: ({ counts }: (typeof MAKEUPS)[number]) => counts[1],
  完成率: ({ counts }: (typeof MAKEUPS)[number]) => counts[2],
};

export function Analyses() {
  // Passed as a function so that the month is worked out on the first render only.
  const [days, setDays] = useState(() => daysIn('thisMonth'));
  const [flow, setFlow] = useState('inflow');
  return (
    <>
      <DaysFilter days={days} onChange={setDays}>
        <FilterLine caption="老师角色：" name="全部" onPress={() => toast('老师角色')} />
      </DaysFilter>
      <FigureTabs tabs={FLOWS} chosen={flow} onChange={setFlow} />
      <Rows>
        <Row height={64}>
          <RankRow name="周子航" person={{}} value={46.5} unit="小时" full={46.5} opens />
        </Row>
        <Row height={64}>
          <RankRow name="罗南乔" person={{}} value={0} unit="小时" full={46.5} opens={false} />
        </Row>
      </Rows>
      <Card title="授课节次">
        <RankRow small name="贺一帆" person={{}} value={38} unit="节" full={38} />
      </Card>
      <PartCard title="学费确认收入" part={{ data: { total: '131520.00' } }} retry={() => {}}>
        {({ total }) => <Figure value={total} unit="元" />}
      </PartCard>
      <PartCard
        title="到课率"
        part={{ error: new ApiError(500, '服务器开小差了') }}
        retry={() => toast('重试')}
      >
        {() => null}
      </PartCard>
      <Card title="补课完成率分析">
        <GroupTable rows={MAKEUPS} columns={COLUMNS} />
      </Card>
    </>
  );
}
