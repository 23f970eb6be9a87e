/*
 * Pages through the follow-up records of one plan and draws each above a small label with its
 * student and card. useCursorList loads the records and PagedList draws them with ActivityRow. A
 * load from the start also stops audio, and a tap leads to the page of the card the record belongs
 * to.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { Activities } from '../../growth/Activities';
import { getRenewPlanStudentActivityList, type RenewActivityRow } from '../RenewPlanApi';

/** What was said about all cards of a plan. */
export default function RenewManageStudentActivityList({
  renew_plan_id = 0,
}: {
  renew_plan_id?: number;
}) {
  const navigation = useNavigation();
  const list = useCursorList({
    load(cursor, loading) {
      // No cursor means that the list is read from its start. A recording still playing may belong
      // to a row about to be replaced, so it is stopped; later pages leave it playing.
      if (!cursor.next_cursor) stopAudio();
      return getRenewPlanStudentActivityList({ ...cursor, renew_plan_id }, loading);
    },
    rows: ({ list = [] }) => list,
    // The activity's id and not the card's, as one card can have several records.
    id: ({ activity }: RenewActivityRow) => activity.id,
    // A record without the id of a plan item leads nowhere, so its tap does nothing; 0 counts as
    // none too.
    open: ({ activity: { renew_plan_item_id } }) =>
      renew_plan_item_id && jumpPage(navigation, 'renew_plan_item_detail', { renew_plan_item_id }),
  });
  return (
    <Page>
      <PagedList {...list} apart row={ActivityRow} empty="暂无数据" />
    </Page>
  );
}

const ActivityRow = ({ item }: { item: RenewActivityRow }) => {
  // The card may be missing. The filter then drops the empty part, so the label is the name alone,
  // with no dash after it.
  const { activity, relationship, student, student_card } = item;
  return (
    <View style={styles.row}>
      <Activities hideTimeline last data={{ activity, relationship }} />
      <View style={styles.about}>
        <Avatar size={24} uri={student.avatar_uri} />
        <Text style={styles.name} numberOfLines={1}>
          {[student.name, student_card?.card_type?.name].filter(Boolean).join('-')}
        </Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { gap: 12 },
  about: {
    height: 32,
    maxWidth: '100%',
    paddingLeft: 4,
    paddingRight: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: 16,
    backgroundColor: color.blueTint,
  },
  name: { ...text.state, flexShrink: 1, color: color.blue },
});
