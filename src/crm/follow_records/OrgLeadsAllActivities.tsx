/*
 * Pages through the follow-up records of all leads, and a tap on one opens its lead.
 * `usePagedList` loads and keeps the pages, while the groups that are drawn are a filtered copy of
 * its own.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getLeadsActivities, type LeadsActivityRow } from '../CrmApi';
import { LeadsActivityCell } from './LeadsActivityCell';

/** What was said to all leads of the org. */
export default function OrgLeadsAllActivities() {
  const navigation = useNavigation();
  const list = usePagedList({
    // Page 0 means that the list starts anew, so a sound that still plays from the old rows is
    // stopped. Loading further pages doesn't interrupt it.
    load(paging, loading) {
      if (!paging.pn) stopAudio();
      return getLeadsActivities(paging, loading);
    },
    rows: ({ activities = [] }) => activities,
    id: ({ id }: LeadsActivityRow) => id,
    open: ({ leads }) => jumpPage(navigation, 'leads_detail', { leads_id: leads?.id }),
  });
  /** A record without a lead counts as one of its page, but leads nowhere. */
  const groups = useMemo(
    () => list.groups.map((all) => ({ ...all, list: all.list.filter((one) => one.leads?.id) })),
    [list.groups],
  );
  // `groups` must come after the spread, or the unfiltered groups of `list` would be drawn.
  return (
    <Page>
      <PagedList {...list} groups={groups} apart row={LeadsActivityCell} empty="暂无数据" />
    </Page>
  );
}
