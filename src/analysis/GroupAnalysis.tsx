/*
 * A whole page that shows grouped counts for a period the user can change. The query held by
 * `useLoad` is the only state: the period menu and the choices both call `reload` with a changed
 * copy of it, and the table draws the list that comes back.
 */
import { localizedNames } from '../app/LocalizationUtils';
import { Page } from '../app/Page';
import { Card } from '../common/controls/Card';
import { Choices } from '../common/controls/Choices';
import type { Option } from '../common/controls/Option';
import { Scroll } from '../common/form/Scroll';
import { Loaded } from '../common/load/Loaded';
import { useLoad } from '../common/load/useLoad';
import type { GroupCount, Period } from './GroupCount';
import { GroupTable } from './GroupTable';
import { PeriodMenu } from './PeriodMenu';

interface Props<Way, Row> extends Partial<Period> {
  title?: string;
  /** Over the table. */
  heading: string;
  /** What the rows can be grouped by, at first by the first. */
  ways: readonly Option<Way>[];
  load: (by: Way, period: Period) => Promise<{ list?: Row[] }>;
  /**
   * The keys become the column titles, and a value of undefined is shown as 0.
   */
  columns: Record<string, (row: Row) => number | undefined>;
}

/** How often something has happened in a time, for each teacher, class or course. */
export function GroupAnalysis<Way extends string, Row extends GroupCount>({
  title,
  heading,
  ways,
  load,
  columns,
  start_ts = 0,
  end_ts = 0,
}: Props<Way, Row>) {
  // `ways` must not be empty, since the first one's id is read at once. The query is flat; `load`
  // gets `by` and the remaining period separately.
  const { query, ...loaded } = useLoad((_, { by, ...period }) => load(by, period), {
    query: { by: ways[0].id, start_ts, end_ts },
  });
  // Each change is spread over the present query, so a new period keeps the grouping and a new
  // grouping keeps the period. Pressing the grouping already chosen loads nothing.
  return (
    <Page title={title}>
      <Loaded {...loaded}>
        {({ list }) => (
          <Scroll>
            <PeriodMenu
              period={query}
              onChange={(period) => loaded.reload({ ...query, ...period })}
            />
            <Card title={heading}>
              <Choices
                options={localizedNames(ways)}
                chosen={query.by}
                onPress={(by) => by !== query.by && loaded.reload({ ...query, by })}
              />
              <GroupTable rows={list} columns={columns} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
