/*
 * Loads one lead and lays out its page: header and facts in the first card, then the sections that
 * have something to show, and the action bar below. A single load feeds every section. Its reload
 * and latest are passed to the actions and the record editor, so that changes made there can come
 * back into the same data.
 */
import { StyleSheet, View } from 'react-native';
import type { Loading } from '../../app/api';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { Card } from '../../common/controls/Card';
import { SideBySide } from '../../common/controls/SideBySide';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useEditRecord } from '../../students/form/useEditRecord';
import { getLeadsDetail } from '../CrmApi';
import type { LeadsDetailInfo } from '../LeadsDetailInfo';
import { ConflictLeadsCard } from './ConflictLeadsCard';
import { EarlierLink } from './EarlierLink';
import { LeadsBar } from './LeadsBar';
import { LeadsHeader } from './LeadsHeader';
import { LeadsInfo } from './LeadsInfo';
import { LeadsOrders } from './LeadsOrders';
import { LeadsRecords } from './LeadsRecords';
import { LeadsTrials } from './LeadsTrials';
import { useLeadsActions } from './useLeadsActions';
import { WechatFriends } from './WechatFriends';

/** One lead: who they are, what came of the talks with them, and all that can be done next. */
export default function LeadsDetail({ leads_id = 0 }: { leads_id?: number }) {
  // The query of this load is whether all records are wanted. It starts as false, and LeadsRecords
  // changes it through reload.
  const detail = useLoad(
    (loading, all) => {
      // Runs on every load, the first as well as each refresh, so a recording doesn't play on
      // while the records it belongs to are replaced.
      stopAudio();
      // The flag travels as text: '1' asks for all activities, '0' for the shorter list.
      return getLeadsDetail({ leads_id, show_all_activity: all ? '1' : '0' }, loading);
    },
    { of: 'leads.student', query: false },
  );
  return (
    <Page title="">
      <Loaded {...detail}>{(data) => <Content {...detail} data={data} />}</Loaded>
    </Page>
  );
}

interface Props {
  data: LeadsDetailInfo;
  /** All records are shown. */
  query: boolean;
  refreshing: boolean;
  pull: () => void;
  reload: (all?: boolean, loading?: Loading) => Promise<unknown>;
  /**
   * May resolve to undefined, so whoever awaits it has to check.
   */
  latest: () => Promise<LeadsDetailInfo | undefined>;
}

function Content({ data, query: all, refreshing, pull, reload, latest }: Props) {
  const actions = useLeadsActions(data.leads, { reload, latest });
  // The editor starts from freshly fetched data, not from what is drawn, which may have aged. The
  // student is lifted out of leads to the top level, next to student_info_dict and the rest; when
  // nothing could be fetched, undefined is passed on instead.
  const edit = useEditRecord(async () => {
    const fresh = await latest();
    return fresh && { ...fresh, student: fresh.leads.student };
  });
  // The defaults let the length checks below work on fields the answer leaves out.
  const {
    conflict_leads = [],
    wechat_work_contacts = [],
    current_pipeline_trial_lessons: trials = [],
    current_pipeline_student_orders: orders = [],
    activities = [],
  } = data;
  // The bar stands outside the scroller, so it stays in place while the sections move.
  return (
    <>
      <Scroll refreshing={refreshing} pull={pull}>
        <Card>
          <LeadsHeader
            detail={data}
            changeIntention={actions.changeIntention}
            editTags={actions.editTags}
          />
          <LeadsInfo
            detail={data}
            complete={data.view_config?.can_change_intention ? edit : undefined}
          />
        </Card>
        <EarlierLinks detail={data} />
        {conflict_leads.length > 0 && <ConflictLeadsCard leads={conflict_leads} />}
        {wechat_work_contacts.length > 0 && <WechatFriends contacts={wechat_work_contacts} />}
        {trials.length > 0 && <LeadsTrials detail={data} open={actions.openTrial} />}
        {orders.length > 0 && <LeadsOrders detail={data} />}
        {activities.length > 0 && (
          <LeadsRecords
            activities={activities}
            all={all}
            onAll={reload}
            openMenu={actions.openActivityMenu}
          />
        )}
      </Scroll>
      <LeadsBar detail={data} actions={actions} />
    </>
  );
}

/** Those that no section is there for. */
function EarlierLinks({ detail }: { detail: LeadsDetailInfo }) {
  const {
    leads: { id: leads_id },
    current_pipeline_trial_lessons: trials = [],
    current_pipeline_student_orders: orders = [],
  } = detail;
  // A link is made only if the current list is empty and the earlier count isn't 0. With no
  // current trials, 2 earlier ones, and 1 current order, only the trials link is made. A failed
  // condition leaves false, 0 or undefined in the array; the filter removes these, so that the
  // length counts real links.
  const links = [
    !trials.length && detail.history_pipeline_trial_lessons_count && (
      <EarlierLink
        key="trials"
        large
        leads_id={leads_id}
        type="trial_lessons"
        count={detail.history_pipeline_trial_lessons_count}
      />
    ),
    !orders.length && detail.history_pipeline_student_orders_count && (
      <EarlierLink
        key="orders"
        large
        leads_id={leads_id}
        type="student_orders"
        count={detail.history_pipeline_student_orders_count}
      />
    ),
  ].filter(Boolean);
  // Comparing with 0 yields false rather than the number 0, which React Native would try to draw
  // as text outside a Text.
  return (
    links.length > 0 && (
      <Card>
        <View style={styles.links}>
          <SideBySide>{links}</SideBySide>
        </View>
      </Card>
    )
  );
}

const styles = StyleSheet.create({ links: { marginVertical: -2 } });
