/*
 * Loads the contracts page by page and decides from the first reply which of two screens to show:
 * the list with its tabs or, while contracts aren't open to the school, the certification card.
 * Certification itself happens on a web page outside the app. So the code remembers that the user
 * left for it and loads again when the app becomes active, which is how a finished certification
 * turns the card into the list.
 */
import { useEffect, useRef, useState } from 'react';
import { AppState, Linking } from 'react-native';
import { Page } from '../../app/Page';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';
import { Tabs } from '../../common/controls/Tabs';
import { TwoLineTitle } from '../../common/controls/TwoLineTitle';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { openContract } from '../../orders/openContract';
import {
  type Certification,
  type ContractTab,
  getContractList,
  requestCancelContractCertification,
} from '../ContractApi';
import { CertificationCard } from './CertificationCard';
import { ContractRow } from './ContractRow';

const TABS: { id: ContractTab; name: string }[] = [
  { id: 'all', name: '全部' },
  { id: 'wait_sign', name: '待签署' },
  { id: 'refused', name: '已拒签' },
];

/** The school's contracts or, as long as it can't start any, the way to its certification. */
export default function ContractList() {
  const { vcIdentifier } = useAppWindow();
  // The chosen tab is the list's query and travels as status, so changing tabs means reloading
  // with another query.
  const list = usePagedList({
    query: 'all' as ContractTab,
    load: (paging, loading, status) => getContractList({ ...paging, status }, loading),
    rows: ({ contracts = [] }) => contracts,
    id: ({ id }) => id,
    open: ({ id: contract_id }) => openContract(vcIdentifier, 'contract_list', { contract_id }),
  });
  const { first, reload, query } = list;

  /** The one that was begun just now: the list doesn't know of it yet. */
  const [begun, setBegun] = useState<Certification>();
  // The one just begun goes first. Otherwise the first reply itself serves as the certification,
  // as its fields stand beside have_in_progress_auth.
  const certification =
    begun ?? (first?.have_in_progress_auth ? (first as Certification) : undefined);

  /** The user is on the web page of the certification. */
  const isAway = useRef(false);
  // The mark is set before the page opens, so that the return is noticed however soon it comes. A
  // failure to open is swallowed and leaves the mark set; the next return to the app then merely
  // reloads.
  function certify(url = '') {
    isAway.current = true;
    Linking.openURL(url).catch(() => {});
  }
  const look = useStable(async () => {
    if (!isAway.current) return;
    // Cleared before the wait, so that becoming active again during the reload doesn't start
    // another one.
    isAway.current = false;
    // The local certification is dropped only once the reload has succeeded; after a failure the
    // card would otherwise fall back to asking for a name.
    if (await reload('all', false)) setBegun(undefined);
  });
  useEffect(() => {
    const listener = AppState.addEventListener('change', (state) => {
      if (state === 'active') look();
    });
    // Without this, each mount would leave a listener behind that still reloads a list nobody
    // sees.
    return () => listener.remove();
  }, [look]);

  // The order counts: if the cancellation throws, begun stays and the card still shows the
  // certification.
  async function withdraw() {
    await requestCancelContractCertification();
    setBegun(undefined);
    await reload('all');
  }

  // Before the first reply neither screen is settled, so the page below is drawn without tabs or
  // rows, and shows an error if loading failed.
  if (first && !first.contract_open) {
    return (
      <Page title="电子合同">
        <CertificationCard
          certification={certification}
          read_only={first.read_only}
          onBegin={({ certification_url, corp_authorize = {} }) => {
            setBegun(corp_authorize);
            certify(certification_url);
          }}
          onGoOn={({ certification_url, auth_url }) => certify(certification_url || auth_url)}
          onWithdraw={withdraw}
        />
      </Page>
    );
  }
  return (
    <Page
      middle={
        <TwoLineTitle
          title="电子合同"
          note={first && `当前合同剩余量${first.remain_contract_count ?? 0}`}
        />
      }
    >
      {list.error && <RequestErrorView error={list.error} onPress={() => reload()} />}
      {first && (
        <>
          <Tabs tabs={TABS} chosen={query} onChange={(tab) => tab !== query && reload(tab)} />
          <PagedList {...list} row={ContractRow} apart empty={'暂无合同\n请到订单详情页发起'} />
        </>
      )}
    </Page>
  );
}
