/*
 * Lists the requests for a trial lesson page by page, and asks for news every ten seconds.
 * `usePagedList` says how to load, identify and open them, and `PagedList` draws each with
 * `Application`. Whether a request has a lead with an id decides two things together: the row can
 * be opened, and it is not shown as off.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Tag } from '../../common/controls/Tag';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import {
  getOrgMicroWebsiteTrialLessonAppointmentList,
  type TrialLessonApplication,
} from './TrialWishApi';

/** Parents ask at any time. */
const POLL = 10_000;

/** Parents who want to try a lesson, and who talks with them. */
export default function TrialLessonAppointmentList() {
  const navigation = useNavigation();
  const list = usePagedList({
    load: getOrgMicroWebsiteTrialLessonAppointmentList,
    // This `list` is the field of the reply, not the constant being declared. A reply without it
    // counts as an empty page.
    rows: ({ list = [] }) => list,
    // The requests carry no id of their own. The phone number alone would not do, as one parent
    // may ask more than once, so the time is added to tell such requests apart.
    id: ({ mobile, create_time }: TrialLessonApplication) => `${mobile} ${create_time}`,
    // The default `{}` allows taking the id apart when there is no lead; without an id nothing is
    // opened.
    open: ({ followed_leads: { id: leads_id } = {} }) =>
      leads_id && jumpPage(navigation, 'leads_detail', { leads_id }),
    every: POLL,
  });
  return (
    <Page>
      <PagedList
        {...list}
        apart
        isOff={({ followed_leads }) => !followed_leads?.id}
        row={Application}
        empty="暂无数据"
      />
    </Page>
  );
}

/**
 * The keys are the values `status` can have, so a new status needs an entry here. `as const` keeps
 * each tone a literal type such as 'blue' instead of any string.
 */
const STATES = {
  following: { title: '跟进中', tone: 'blue' },
  finished: { title: '已完成', tone: 'orange' },
  abandoned: { title: '已废弃', tone: 'grey' },
} as const;

function Application({ item }: { item: TrialLessonApplication }) {
  const { mobile, create_time, followed_leads: lead } = item;
  // Stays undefined without a lead or a status, and then no tag is drawn. The `!!` before the
  // phone number and the time keeps an empty text or a 0 from being rendered bare inside a `View`,
  // which React Native does not allow outside `Text`.
  const state = lead?.status && STATES[lead.status];
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        {!!mobile && <Text style={text.dayFigure}>{mobile}</Text>}
        {lead && (
          <Text style={text.body}>跟进人：{getUserNameStr(lead.last_followed_salesman ?? {})}</Text>
        )}
        {!!create_time && (
          <Text style={text.small}>{formatTime(create_time, 'YYYY-MM-DD HH:mm')}</Text>
        )}
      </View>
      {state && <Tag tone={state.tone} title={LocalizedString(state.title)} />}
    </View>
  );
}

/**
 * `flex: 1` gives the texts all the width the tag leaves, which keeps the tag at the right edge.
 */
const styles = StyleSheet.create({
  row: { gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  texts: { flex: 1, gap: 4 },
});
