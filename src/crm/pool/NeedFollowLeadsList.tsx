/*
 * Shows a paged list of leads that status chips and a filter dialog narrow. The chosen filters are
 * kept as the list's own query. Chips and dialog both end in reload with a complete new set of
 * values, and load passes that set through paramsOf to make the request. The first answer also
 * supplies the count in the title and decides whether the settings button appears, so both are
 * missing until it has arrived.
 */
import { useNavigation } from '@react-navigation/native';
import Settings from 'lucide-react-native/icons/settings';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { FilterBar } from '../../common/controls/FilterBar';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { DAY } from '../../common/time/Day';
import type { DayPair } from '../../common/time/DaysField';
import { getLeadsFilters, getTerminaledLeads } from '../CrmApi';
import {
  type FilterSection,
  type FilterValues,
  isNarrowed,
  without,
} from '../filters/FilterSection';
import { LeadsFiltersModal } from '../filters/LeadsFiltersModal';
import type { Leads } from '../Leads';
import { LeadsCell } from '../LeadsCell';

/**
 * A change of chip takes the old status out of the filters first, so an empty one leaves no status
 * parameter behind, while what the dialog chose stays. With no status in the filters, "all" is the
 * chip that shows as chosen.
 */
const CHIPS = [
  { id: 'all', name: '全部' },
  { id: 'finished', name: '已成交' },
  { id: 'abandoned', name: '未成交' },
];
const CREATED: FilterSection = { key: 'create_time', title: '创建时间', type: 'date_range' };

/** Here each filter is a parameter of its own, and days end with the first second after them. */
function paramsOf({ create_time, ...values }: FilterValues) {
  if (!create_time) return values;
  const [create_time_start, end] = create_time as DayPair;
  // A range [a, b] is sent as create_time_start a and create_time_end b + DAY, so a range of a
  // single day is still one DAY long. The create_time key itself isn't sent.
  return { ...values, create_time_start, create_time_end: end + DAY };
}

const PoolCell = ({ item }: { item: Leads }) => <LeadsCell is_commpleted item={item} />;

/** The public pool: leads that nobody follows any more, for whoever wants to try again. */
export default function NeedFollowLeadsList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = usePagedList({
    query: {} as FilterValues,
    // Paging is spread last, so no filter of the same name can replace it.
    load: (paging, loading, filters) =>
      getTerminaledLeads({ ...paramsOf(filters), ...paging }, loading),
    rows: ({ leads = [] }) => leads,
    id: ({ id }: Leads) => id,
    open: ({ id }) => jumpPage(navigation, 'leads_detail', { leads_id: id }),
  });
  const { first, query: filters, reload } = list;

  async function filter(top: number) {
    const { list: offered = [] } = await getLeadsFilters();
    // Of the sections on offer just these two are taken. If the answer has no list, the dialog
    // still opens with the creation date alone.
    const shared = offered.filter(({ key }) => key === 'intention' || key === 'source');
    const sections = [...shared, CREATED];
    const chosen = await openModal(LeadsFiltersModal, { top, sections, values: filters });
    // A dialog closed without a choice leaves the list and its filters as they were.
    if (chosen) reload(chosen);
  }

  return (
    <Page
      title={first?.total_count ? `公海池(${first.total_count})` : '公海池'}
      right={
        first?.view_configs?.show_public_sea_setting && (
          <IconButton
            icon={Settings}
            label="公海池设置"
            onPress={() => jumpPage(navigation, 'crm-public-sea-setting')}
          />
        )
      }
    >
      <PagedList
        {...list}
        row={PoolCell}
        empty="暂无数据"
        pinned={
          <FilterBar
            chips={CHIPS}
            chosen={(filters.status as string | undefined) ?? 'all'}
            onChange={(status) =>
              reload({ ...without(filters, ['status']), ...(status && { status }) })
            }
            isFiltered={isNarrowed(filters, 'status')}
            onFilter={filter}
          />
        }
      />
    </Page>
  );
}
