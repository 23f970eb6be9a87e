/*
 * Shows how far a plan's cards were renewed, in rows by teacher or by kind of card. The chosen way
 * is the query of useLoad: a chip calls reload with its id, the request carries it as analysis_by,
 * and the list in the reply is drawn below. The same query marks the chip that is on and decides
 * whether rows have a picture. The bars are worked out here from the counts, while the percentage
 * in the text is the renew_rate of the reply.
 */
import { sumBy } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { FilterChip } from '../../common/controls/FilterChip';
import { Scroll } from '../../common/form/Scroll';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getRenewPlanAnalysis, type RenewShare } from '../RenewPlanApi';

/**
 * The ids go into the request, the names are only shown. The const assertion keeps the ids
 * literal; without it Way would be any string.
 */
const WAYS = [
  { id: 'teacher', name: '按负责人' },
  { id: 'card_type', name: '按课卡' },
] as const;
type Way = (typeof WAYS)[number]['id'];

/** What a plan has come to, by who follows its cards or by what these are. */
export default function RenewPlanAnalysis({ renew_plan_id = 0 }: { renew_plan_id?: number }) {
  // The cast widens the starting query from one literal to Way, so that reload may be given
  // card_type as well.
  const analysis = useLoad(
    (loading, analysis_by) => getRenewPlanAnalysis({ renew_plan_id, analysis_by }, loading),
    { query: 'teacher' as Way },
  );
  return (
    <Page>
      <Loaded {...analysis}>
        {({ list = [] }) => (
          <Scroll>
            <Card>
              <View style={styles.ways}>
                {WAYS.map(({ id, name }) => (
                  <FilterChip
                    key={id}
                    onCard
                    name={name}
                    on={id === analysis.query}
                    onPress={() => analysis.reload(id)}
                  />
                ))}
              </View>
              <View style={styles.rows}>
                {drawEach(list, (share) => (
                  <Share
                    share={share}
                    sum={sumBy(list, (one) => one.total_renew_count)}
                    hasFace={analysis.query === 'teacher'}
                  />
                ))}
              </View>
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

interface Props {
  share: RenewShare;
  /** Of all rows. */
  sum: number;
  /**
   * True while the rows stand for teachers. The undistributed row then has a picture too, without
   * a uri if it brings no teacher.
   */
  hasFace: boolean;
}

/** The track is as long as the row's part of the plan, and full as far as that was renewed. */
function Share({ share, sum, hasFace }: Props) {
  // The undistributed mark is asked first, so such a row reads 未分配 even if it carries a teacher.
  // Otherwise the teacher's name goes before that of the card type.
  const { total_renew_count: total, renew_success_count: renewed, teacher, card_type } = share;
  // A whole of 0 gives 0%, as dividing by it would give no usable width. With 50 cards in all
  // rows, 20 in this one and 5 of them renewed, the track takes 40% of the room and the fill 25%
  // of the track.
  const part = (count: number, of: number) => `${of ? (count / of) * 100 : 0}%` as const;
  return (
    <View style={styles.row}>
      {hasFace && <Avatar size={40} uri={teacher?.avatar_uri} />}
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={[text.name, styles.name]} numberOfLines={1}>
            {share.undistributed ? '未分配' : (teacher ?? card_type)?.name}
          </Text>
          <Text style={text.small}>
            续报率<Text style={text.dayFigure}>{share.renew_rate}%</Text>
          </Text>
        </View>
        <Text style={text.small}>
          应续{total}，续报{renewed}
        </Text>
        <View style={[styles.track, { width: part(total, sum) }]}>
          <View style={[styles.fill, { width: part(renewed, total) }]} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ways: { gap: 8, flexDirection: 'row' },
  rows: { gap: 20, marginTop: 20 },
  row: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  track: {
    height: 8,
    marginTop: 8,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: color.line,
  },
  fill: { height: 8, borderRadius: 4, backgroundColor: color.blue },
});
