/*
 * Shows the school's figures by area, for a period the user picks. The menu is loaded first and
 * decides which areas there are; then Areas holds one query of area and period and loads the parts
 * for it. A tap on a tab or a new period goes through analysis.reload with a whole new query, and
 * the tabs, the period and the cards are all drawn from the query that useParts gives back. So a
 * tab whose data failed to load doesn't become the chosen one.
 */
import { useNavigation } from '@react-navigation/native';
import { mapValues } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Loading } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageName } from '../../app/pageTable';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { Mist } from '../../common/controls/Mist';
import { Tabs } from '../../common/controls/Tabs';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import { getDashboardSubMenu } from '../AnalysisApi/dashboard';
import type { Asks } from '../frame/parts';
import { slotOf, spanOf } from '../frame/range';
import { useParts } from '../frame/useParts';
import type { AreaId, DashboardQuery } from './AreaCards';
import { CrmCards, crmAsks } from './CrmCards';
import { EducationCards, educationAsks } from './EducationCards';
import { FinanceCards, financeAsks } from './FinanceCards';
import { InteractionCards, interactionAsks } from './InteractionCards';

// Runs when the module is loaded, so the charts are under way before a card needs them.
fetchCharts();

/**
 * The order is that of the tabs, and the first permitted entry is the area shown at the start. The
 * ids are also part of the permission keys and the keys of CARDS.
 */
const AREAS: { id: AreaId; name: string }[] = [
  { id: 'crm', name: '招生' },
  { id: 'education', name: '教务' },
  { id: 'finance', name: '财务' },
  { id: 'interaction', name: '家校' },
];

/** How the school is doing, in as many areas as the user may see. */
export default function Dashboard() {
  const menu = useLoad(
    async () => {
      const { view_configs = {} } = await getDashboardSubMenu();
      // For crm the key is show_crm_analysis. A missing key counts as not permitted.
      const areas = AREAS.filter(({ id }) => view_configs[`show_${id}_analysis`]);
      // The empty list is still returned, not thrown, so the page ends up blank under the toast
      // and Areas can count on a first entry.
      if (!areas.length) toast('错误！没有权限查看仪表盘（前端报警）');
      return areas;
    },
    { again: false },
  );
  return (
    <LoadedPage {...menu} title="">
      {(areas) => (areas.length ? <Areas areas={areas} /> : <Page title="" />)}
    </LoadedPage>
  );
}

/** Asks only while its area is shown. */
const only = <Of extends Asks<DashboardQuery>>(area: AreaId, asks: Of) =>
  mapValues(
    asks,
    (ask) => async (query: DashboardQuery, loading: Loading) =>
      query.area === area ? ask(query, loading) : undefined,
  ) as Of;

/**
 * A function, because educationAsks keeps an answer and a newly opened dashboard needs its own.
 * The asks share one object, so their names must differ between areas: a later area would replace
 * an equal name of an earlier one.
 */
const allAsks = () => ({
  ...only('crm', crmAsks),
  ...only('education', educationAsks()),
  ...only('finance', financeAsks),
  ...only('interaction', interactionAsks),
});

const CARDS = {
  crm: CrmCards,
  education: EducationCards,
  finance: FinanceCards,
  interaction: InteractionCards,
};

function Areas({ areas }: { areas: typeof AREAS }) {
  const navigation = useNavigation();
  // The function itself is passed, not its result: React calls it once on mount and keeps the
  // asks, and with them the answer remembered for education.
  const [asks] = useState(allAsks);
  const { query, ...analysis } = useParts(asks, {
    query: { area: areas[0].id, period: slotOf({}) } as DashboardQuery,
  });
  // The capital letter matters: JSX would take a lowercase name for a built-in element.
  const Cards = CARDS[query.area];

  return (
    <Page
      title=""
      right={
        <View style={styles.period}>
          <SelectTimeSlotView
            styleMode="block"
            timeSlot={query.period}
            dateChange={(period) => analysis.reload({ ...query, period })}
          />
        </View>
      }
    >
      <Mist />
      <Tabs
        large
        tabs={areas}
        chosen={query.area}
        onChange={(area) => analysis.reload({ ...query, area })}
      />
      <Loaded {...analysis}>
        {(parts) => (
          <Scroll key={query.area} wide>
            <Cards
              parts={parts}
              query={query}
              retry={() => void analysis.reload()}
              open={(page: PageName) => () =>
                jumpPage(navigation, page, spanOf(query.period) as never)
              }
            />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({ period: { marginRight: 12 } });
