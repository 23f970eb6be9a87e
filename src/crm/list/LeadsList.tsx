/*
 * Lists followed leads page by page, with due counts on top, filter chips pinned, and search and
 * adding in the header. The query in usePagedList holds the scope and the filters, and tabs, chips
 * and the filter sheet change it only through reload. The first answer also brings the view_config
 * and counts that decide which tabs, actions and numbers appear. Search runs beside the list with
 * its own request and ignores the filters, but opens a found lead in the same way.
 */
import Plus from 'lucide-react-native/icons/plus';
import Search from 'lucide-react-native/icons/search';
import { useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { getLocalUserId } from '../../app/NativeUtils/store';
import { useOpenPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { chooseAction } from '../../common/choose';
import { FilterBar } from '../../common/controls/FilterBar';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { getLeadsFilters, requestOrgCrmFollowedLeads, searchOrgCrmFollowedLeads } from '../CrmApi';
import { type FilterValues, isNarrowed, without } from '../filters/FilterSection';
import { LeadsFiltersModal } from '../filters/LeadsFiltersModal';
import type { Leads } from '../Leads';
import { LeadsCell } from '../LeadsCell';
import { DueCounts } from './DueCounts';
import { ScopeTabs } from './ScopeTabs';

interface Query {
  /** Everybody's leads, not only the user's. */
  all: boolean;
  filters: FilterValues;
}

/**
 * The ids are sent as sub_filter among the filters. Only one can hold at a time, since a new
 * choice replaces the old one and an empty choice removes the key.
 */
const CHIPS = [
  { id: 'not_contact_7', name: '7天未跟进' },
  { id: 'not_contact_30', name: '30天未跟进' },
  { id: 'have_trail_lesson', name: '有试听安排' },
  { id: 'won', name: '已成单' },
];

/** The user's own leads, whatever followers were chosen among the filters. */
const filtersOf = ({ all, filters }: Query) =>
  JSON.stringify(all ? filters : { ...filters, salesman_ids: [Number(getLocalUserId())] });

/** Later pages name the user beside the filters. */
const nextOf = ({ all, filters }: Query) => ({
  filters: JSON.stringify(filters),
  ...(!all && { salesman_id: Number(getLocalUserId()) }),
});

/**
 * Shared by the list and the search results, so that both tell leads apart by the same key.
 */
const idOf = ({ id }: Leads) => id;

/** The leads that a salesperson talks with, and who of them is due. */
export default function LeadsList() {
  const openPage = useOpenPage();
  const openModal = useModal();
  const list = usePagedList({
    query: { all: false, filters: {} } as Query,
    // A pn of 0 or none means the first page. For user 7 with sub_filter won, that page sends
    // sub_filter and salesman_ids [7] together in the filters text; a later page sends only
    // sub_filter there and puts salesman_id 7 beside it. In the scope of all leads, both forms
    // send the filters unchanged.
    load: (paging, loading, query) =>
      requestOrgCrmFollowedLeads(
        { ...paging, ...(paging.pn ? nextOf(query) : { filters: filtersOf(query) }) },
        loading,
      ),
    rows: ({ leads = [] }) => leads,
    id: idOf,
    open: ({ id }) => openPage('leads_detail', { leads_id: id }),
  });
  const { first, reload } = list;
  const { show_salesman_filter, show_smart_form } = first?.view_config ?? {};
  // The wider scope counts only once the first answer has allowed the salesman filter. Until then
  // all is false, whatever the query says, and the filter sheet and the due lists follow this
  // value rather than the raw query.
  const all = list.query.all && !!show_salesman_filter;
  const { filters } = list.query;
  const search = useSearch(async (kw) => (await searchOrgCrmFollowedLeads({ kw })).leads ?? []);

  // The event drops the scope and the filters, so the list starts again from the user's own leads.
  useEvent('refresh_leads_list', () => reload({ all: false, filters: {} }, false));

  // The keys are the labels that the user sees, and each value is what its label starts. The smart
  // form is added only when the first answer shows it; otherwise the spread adds no entry.
  const add = () =>
    chooseAction({
      录入生源线索: () =>
        openPage('student_info_form', { from: 'register_student_to_create_leads' }),
      新增试听: () => openPage('enroll_student', { is_trial: true }),
      ...(show_smart_form && { 智能表单: () => openPage('smart_form') }),
    });

  async function filter(top: number) {
    // The sections are asked for anew at each opening, because they depend on the scope: '1' for
    // the user's own leads, '0' for everybody's.
    const { list: offered = [] } = await getLeadsFilters({
      query_from_self_leads: all ? '0' : '1',
    });
    // Without sections there is nothing to choose, so the sheet stays closed.
    if (!offered.length) return;
    // Several followers can be chosen at once.
    const sections = offered.map((section) =>
      section.key === 'salesman_id'
        ? ({ ...section, key: 'salesman_ids', type: 'multi_select' } as typeof section)
        : section,
    );
    // The salesman section was renamed to salesman_ids above, so its choice is stored under the
    // key that filtersOf overwrites for the user's own leads and that the tabs remove when the
    // scope narrows. The old name would escape both.
    const chosen = await openModal(LeadsFiltersModal, { top, sections, values: filters });
    // The chosen values replace the whole set of filters, and closing without a choice keeps the
    // present one.
    if (chosen) reload({ all, filters: chosen });
  }

  return (
    <Page
      middle={
        show_salesman_filter && (
          <ScopeTabs
            inHeader
            all={all}
            onChange={(all) =>
              reload({ all, filters: all ? filters : without(filters, ['salesman_ids']) })
            }
          />
        )
      }
      right={
        <>
          <IconButton icon={Search} label="搜索" onPress={search.show} />
          {first && !first.read_only && <IconButton icon={Plus} label="添加" onPress={add} />}
        </>
      }
    >
      <PagedList
        {...list}
        row={LeadsCell}
        top={
          <DueCounts
            today={first?.today_need_follow_leads_count}
            overdue={first?.overdue_leads_count}
            onOpen={(type) => openPage('need_follow_leads', { type, is_all_leads: all })}
          />
        }
        pinned={
          <FilterBar
            chips={CHIPS}
            chosen={filters.sub_filter as string | undefined}
            onChange={(sub_filter) =>
              reload({
                all,
                filters: { ...without(filters, ['sub_filter']), ...(sub_filter && { sub_filter }) },
              })
            }
            isFiltered={isNarrowed(filters, 'sub_filter')}
            onFilter={filter}
          />
        }
        empty="暂无数据"
      />
      <CommonSearchView
        {...search}
        placeholder="搜索线索"
        row={LeadsCell}
        id={idOf}
        open={list.open}
      />
    </Page>
  );
}
