/*
 * Lists students by their points, with the sum of all remaining points on a card above.
 * `usePagedList` fetches the pages through `getRewardPointRank`, and the server supplies both the
 * order and the rank numbers; nothing is sorted here. Opening a row leads to that student's own
 * points. If the first reply says that points aren't available, `PointsOff` takes the place of the
 * list.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getRewardPointRank, type RewardPointRankEntry } from '../RewardPointApi';
import { PointsOff } from './PointsOff';

/** Who has the most points. */
export function RewardPointRank({ toTop }: { toTop: number }) {
  const navigation = useNavigation();
  const list = usePagedList({
    load: getRewardPointRank,
    // A reply without a ranking counts as an empty page.
    rows: ({ reward_point_ranking = [] }) => reward_point_ranking,
    // The student identifies a row, not the rank, which may pass to somebody else between two
    // loadings.
    id: ({ student }: RewardPointRankEntry) => student.id,
    open: ({ student }) => jumpPage(navigation, 'student_reward_point', { student_id: student.id }),
    size: 15,
  });
  const { first } = list;
  // Comes after the hooks, so that their order is the same on every render. While `first` is
  // missing, the list is shown without its card.
  if (first && !first.reward_point_available) return <PointsOff />;
  return (
    <PagedList
      {...list}
      toTop={toTop}
      row={Ranked}
      textAt={104}
      top={
        first && (
          <View style={styles.top}>
            <Card>
              <Figure
                caption={`学员剩余${first.point_name ?? ''}总量`}
                value={first.total_reward_points ?? 0}
              />
            </Card>
          </View>
        )
      }
      empty="暂无数据"
    />
  );
}

/**
 * Ranks 1 to 3 are amber and 4 onwards muted. It goes by the number the server gave, not by the
 * place in the list.
 */
const Ranked = ({ item: { rank, student } }: { item: RewardPointRankEntry }) => (
  <View style={styles.row}>
    <Text style={[styles.rank, rank <= 3 && styles.best]}>{rank}</Text>
    <Avatar size={40} uri={student.avatar_uri} />
    <Text style={[text.name, styles.name]} numberOfLines={1}>
      {student.name}
    </Text>
    <Text style={text.dayFigure}>{student.total_reward_point}</Text>
  </View>
);

/**
 * The negative margin takes 4 from the gap after the rank: the picture starts at 20 - 4 + 12 = 28,
 * and the name at 28 + 40 + 12 = 80 from the row's edge.
 */
const styles = StyleSheet.create({
  top: { paddingTop: 8 },
  row: { flexGrow: 1, flexShrink: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  rank: { ...text.dayFigure, width: 20, marginRight: -4, color: color.mute },
  best: { color: color.amber },
  name: { flex: 1 },
});
