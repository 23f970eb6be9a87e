/*
 * Draws a card with a form's state and its counts, which leads to the list of entries when
 * pressed. What it says depends on two things: whether the form has expired, and whether the user
 * sees everybody's entries or just their own. It loads nothing itself: both the form and the
 * counts come from the parent.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Card } from '../../common/controls/Card';
import { drawEach } from '../../common/list/drawEach';
import type { SmartForm, SmartFormDetailInfo } from './SmartForm';

interface Props {
  form: SmartForm;
  collected: SmartFormDetailInfo;
}

/** How often a form was filled in, and the way to what was. */
export function CollectedCard({ form: { id: smart_form_id, status }, collected }: Props) {
  const navigation = useNavigation();
  // A count that is missing from the answer is shown as 0.
  const {
    total_collection_count = 0,
    today_collection_count = 0,
    collection_count = 0,
  } = collected;
  const isOver = status === 'expired';
  // With 12 in all, 5 of them the user's own and 3 today, "all" reads "共收集 12 条 (今日 3 条)" and
  // anything else "共收集 12 条 (其中我收集 5 条，今日 3 条)". An expired form stops after the 12. The lines by
  // staff member depend on the range alone, so an expired form keeps them.
  const seesAll = collected.collection_range === 'all';
  return (
    <Card onPress={() => jumpPage(navigation, 'smart_form_collection_list', { smart_form_id })}>
      <View style={styles.top}>
        <View style={[styles.state, isOver && styles.over]}>
          <Text style={[text.tag, isOver ? styles.overText : styles.stateText]}>
            {isOver ? '已失效' : '收集中'}
          </Text>
        </View>
        <Text style={[text.small, styles.counts]}>
          共收集 <Text style={styles.total}>{total_collection_count}</Text> 条
          {!isOver && (
            <>
              {seesAll ? ' (今日 ' : ' (其中我收集 '}
              {!seesAll && (
                <>
                  <Text style={styles.count}>{collection_count}</Text> 条，今日{' '}
                </>
              )}
              <Text style={styles.count}>{today_collection_count}</Text> 条)
            </>
          )}
        </Text>
        <Arrow />
      </View>
      {seesAll &&
        drawEach(collected.collection_group_by_staff ?? [], ({ staff_name, count }) => (
          <Text style={styles.by}>
            {staff_name}：{count}条
          </Text>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { gap: 10, flexDirection: 'row', alignItems: 'center' },
  state: {
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 4,
    backgroundColor: color.fineTint,
  },
  stateText: { color: color.fine },
  over: { backgroundColor: color.absentTint },
  overText: { color: color.absent },
  counts: { flex: 1 },
  total: { ...text.lessonTime, color: color.blue },
  count: { ...text.amount, color: color.blue },
  by: { ...text.small, marginTop: 6 },
});
