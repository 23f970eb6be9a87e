/*
 * Shows one kind of due leads at a time and lets the header menu switch the kind in place.
 * usePagedList holds the query, load turns it into a request, and the first answer decides what
 * the header offers: the count in the title, the will_recycle choice and the scope tabs. Both
 * controls reload with the old query spread in, so a new type keeps the scope and a new scope
 * keeps the type.
 */
import { useNavigation } from '@react-navigation/native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { getLocalUserId } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { choose } from '../../common/choose';
import { TitleMenu } from '../../common/controls/TitleMenu';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { type FollowType, getNeedFollowLeads } from '../CrmApi';
import type { Leads } from '../Leads';
import { LeadsCell } from '../LeadsCell';
import { ScopeTabs } from './ScopeTabs';

interface Props {
  type?: FollowType;
  /** Everybody's leads, not only the user's. */
  is_all_leads?: boolean;
}
interface Query {
  type: FollowType;
  all: boolean;
}

const TITLES: Record<FollowType, string> = {
  overdue: '逾期未跟进',
  today: '今日待跟进',
  future: '以后待跟进',
  will_recycle: '将回收至公海池',
};
const TYPES = Object.keys(TITLES) as FollowType[];

const DueCell = ({ item }: { item: Leads }) => <LeadsCell next_follow item={item} />;

/** The leads that somebody has to talk with: late, today, later, or before the public pool takes them. */
export default function CompletedLeasList({ type = 'today', is_all_leads = false }: Props) {
  const navigation = useNavigation();
  // A type that is no key of TITLES starts as today, because the title is looked up by it.
  const list = usePagedList({
    query: { type: type in TITLES ? type : 'today', all: is_all_leads } as Query,
    // With all false the request names the local user as salesman_id; with all true the spread
    // adds nothing, so no salesman is named.
    load: (paging, loading, { type, all }) =>
      getNeedFollowLeads(
        { ...paging, follow_type: type, ...(!all && { salesman_id: Number(getLocalUserId()) }) },
        loading,
      ),
    rows: ({ leads = [] }) => leads,
    id: ({ id }: Leads) => id,
    open: ({ id }) => jumpPage(navigation, 'leads_detail', { leads_id: id }),
  });
  const { first, query, reload } = list;
  const title = LocalizedString(TITLES[query.type]);
  const count = first?.total_count;

  async function chooseType() {
    const types = TYPES.filter((one) => one !== 'will_recycle' || first?.show_will_recycle);
    // The index counts within the filtered types, not within TYPES: of overdue, today and future,
    // index 1 gives today. An index without an entry gives undefined, and the list stays as it is.
    const chosen = types[await choose(types.map((one) => TITLES[one]))];
    if (chosen) reload({ ...query, type: chosen });
  }

  return (
    <Page middle={<TitleMenu name={count ? `${title}(${count})` : title} onPress={chooseType} />}>
      {first?.show_salesman_filter && (
        <ScopeTabs all={query.all} onChange={(all) => reload({ ...query, all })} />
      )}
      <PagedList {...list} row={DueCell} empty="暂无数据" />
    </Page>
  );
}
