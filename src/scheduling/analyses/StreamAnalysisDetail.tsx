/*
 * Shows departures or transfers of a period, depending on the type, from two separate loads: the
 * totals at the top and the grouped table with its flow chart below. A new period reloads the
 * totals first and the groups after them, while a new grouping reloads the groups alone. The
 * grouping lives both in the query of the groups and in a ref, as the ref already holds the latest
 * tap when a slower period change comes to read it.
 */
import { useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Period } from '../../analysis/GroupCount';
import { GroupTable } from '../../analysis/GroupTable';
import { PeriodMenu } from '../../analysis/PeriodMenu';
import { localizedNames } from '../../app/LocalizationUtils';
import { shareExportFile } from '../../app/NativeUtils/files';
import { Page } from '../../app/Page';
import { ChartView } from '../../common/chart/ChartView';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { ActionChip } from '../../common/controls/ActionChip';
import { Card } from '../../common/controls/Card';
import { Choices } from '../../common/controls/Choices';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type Leaving,
  type LeavingCount,
  type LeavingGroups,
  requestStudentStreamsAnalysis,
  requestStudentStreamsExport,
  requestStudentStreamsGroupAnalysis,
} from '../MovementApi';
import { flowOption } from './flowOption';
import { STREAM_WAYS } from './groupWays';
import { OftenMoved, QuitReasons } from './StreamTotals';

// Runs once, when this module is first loaded, and so before the page is drawn; nothing waits for
// it here.
fetchCharts();

interface Props extends Partial<Period> {
  type?: Leaving;
}

/**
 * Keyed by the same type that picks the requests and the title, so the table reads only the counts
 * that belong to that type.
 */
const COLUMNS = {
  quit: { 退班人次: ({ quit_count }: LeavingCount) => quit_count },
  transfer: {
    转出人次: ({ move_out_count }: LeavingCount) => move_out_count,
    转入人次: ({ move_in_count }: LeavingCount) => move_in_count,
  },
};

/** How many students changed classes in a time or left one, why, and whose they were. */
export default function StreamAnalysisDetail({ type = 'quit', start_ts = 0, end_ts = 0 }: Props) {
  const span = { start_ts, end_ts };
  // The query is taken out under the name period for the menu and the export; the rest is spread
  // into Loaded.
  const { query: period, ...totals } = useLoad(
    (loading, period) => requestStudentStreamsAnalysis(type, period, loading),
    { query: span },
  );
  const groups = useLoad(
    (loading, { by, ...period }) =>
      requestStudentStreamsGroupAnalysis(type, by, period, loading).catch(
        (): LeavingGroups => ({}),
      ), // not those of another time
    { query: { by: STREAM_WAYS[0].id, ...span } },
  );
  // While there are no groups both stay undefined, and flowOption then falls back to empty lists.
  // The memo below depends on these two, so redrawing the page with the same reply doesn't build a
  // new chart option.
  const { list, links, nodes } = groups.data ?? {};
  const flow = useMemo(() => flowOption({ nodes, links }), [nodes, links]);

  /** The grouping that was tapped last: its reply may still be under way. */
  const by = useRef(groups.query.by);
  const group = (way: typeof by.current) => {
    // Compared with the ref and not with groups.query.by, so a second tap on the same choice asks
    // nothing, even if the query has yet to catch up.
    if (way === by.current) return;
    by.current = way;
    // Keeps the period the groups have at this moment. If a period change is under way, this asks
    // for the old period, and change asks again with the new one.
    groups.reload({ ...groups.query, by: way });
  };
  async function change(period: Period) {
    // The groups follow only when the reload of the totals gives something truthy, so both parts
    // stay on one period. by.current is read after the wait: whoever taps 按班级 meanwhile gets the
    // new period by class, where a value taken before the wait would bring back the earlier
    // grouping.
    if (await totals.reload(period, false)) groups.reload({ ...period, by: by.current });
  }
  // Exports the period the totals were asked for, whichever grouping is chosen.
  const share = useOneAtATime(async () =>
    shareExportFile(await requestStudentStreamsExport(type, period)),
  );
  return (
    <Page title={type === 'transfer' ? '转班分析' : '退班分析'}>
      <Loaded {...totals}>
        {({ total_transfer_count = 0, total_quit_count = 0, ...analysis }) => (
          <Scroll>
            <PeriodMenu period={period} onChange={change} />
            <Card
              title={
                type === 'transfer'
                  ? `共${total_transfer_count}次转班`
                  : `共${total_quit_count}次退班`
              }
              right={
                analysis.view_configs?.show_export && (
                  <ActionChip title="导出明细" onPress={share} />
                )
              }
            >
              {type === 'transfer' ? (
                <OftenMoved students={analysis.cursotop3_studentsr} />
              ) : (
                <QuitReasons reasons={analysis.quit_reason_rank} total={total_quit_count} />
              )}
            </Card>
            <Card title="分组统计">
              <Choices
                options={localizedNames(STREAM_WAYS)}
                chosen={groups.query.by}
                onPress={group}
              />
              {groups.data && <GroupTable rows={list} columns={COLUMNS[type]} />}
              {!!links?.length && (
                <View style={styles.flow}>
                  <ChartView option={flow} height={300} />
                </View>
              )}
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({ flow: { marginTop: 16 } });
