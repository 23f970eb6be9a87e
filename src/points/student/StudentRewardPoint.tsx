/*
 * Lists a student's point records by month under the current total, and leads on to the pages that
 * change it. Each loaded page gives its records ids of their own and passes the totals on beside
 * the months. The page reads the total, the unit and the right to change anything from `first`.
 * `pageOf` decides for the rows and for the taps alike whether a record leads somewhere.
 */
import { useNavigation } from '@react-navigation/native';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Figure } from '../../common/controls/Figure';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { PointRow } from '../PointRow';
import { requestStudentPointRecord } from '../RewardPointApi';
import type { RewardPointRecord } from '../RewardPointRecord';

/** A student's points, with all that came and went. */
export default function StudentRewardPoint({ student_id }: { student_id: number }) {
  const navigation = useNavigation();
  const list = useMonthList({
    load: async (paging, loading) => {
      // What is left after taking out `periods` goes back with the months, since the page needs
      // `total_point`, `point_name` and `read_only` from it.
      const { periods = [], ...totals } = await requestStudentPointRecord(
        { ...paging, student_id },
        loading,
      );
      // Records have no ids, and several may fall on one second.
      let place = 0;
      // The counter runs on across the months of one reply instead of starting anew in each. With
      // page 2 holding months of two and one records, the ids are 2#0, 2#1 and 2#2. The page
      // number keeps them apart from those of other pages.
      const months = periods.map(({ period_str, reward_points_record = [] }) => ({
        period_str,
        list: reward_points_record.map((row) => ({ ...row, id: `${paging.pn}#${place++}` })),
      }));
      return { ...totals, periods: filled(months) };
    },
    id: ({ id }) => id,
    open({ refer_type, extra = {} }: RewardPointRecord & { id: string }) {
      // This `student_id` is the record's own and hides the one of the page. It is 0 if the record
      // names none.
      const { student_order_id, homework_id, lesson_id, student_id = 0 } = extra;
      // Each case jumps only if the record brought the id its page needs; otherwise the tap does
      // nothing.
      switch (pageOf(refer_type)) {
        case 'order':
          if (student_order_id) jumpPage(navigation, 'student_order_detail', { student_order_id });
          break;
        case 'homework':
          if (homework_id) jumpPage(navigation, 'homework_detail', { homework_id });
          break;
        case 'sign':
          if (lesson_id) jumpPage(navigation, 'student_sign_detail', { lesson_id, student_id });
      }
    },
  });
  // Until there is a `first`, the total counts as 0, and neither the figure nor the bottom bar is
  // drawn.
  const { first } = list;
  const total_point = first?.total_point ?? 0;

  return (
    <Page>
      <PagedList
        {...list}
        isOff={leadsNowhere}
        row={Entry}
        top={
          first && (
            <View style={styles.total}>
              <Figure value={total_point} unit={first.point_name} />
            </View>
          )
        }
        empty="暂无数据"
      />
      {first && !first.read_only && (
        <BottomBar
          actions={
            total_point > 0
              ? [
                  {
                    icon: CircleMinus,
                    title: '减少',
                    // The total goes along as the cap for the form. The button for adding leaves
                    // it out. As this action is offered above 0 only, the form never gets a total
                    // of 0 from here.
                    onPress: () =>
                      jumpPage(navigation, 'student_add_or_reduce_reward_point', {
                        student_id,
                        action_type: 'reduce',
                        total_point,
                      }),
                  },
                ]
              : []
          }
        >
          <Button
            kind="secondary"
            title="兑换商品"
            onPress={() =>
              jumpPage(navigation, 'student-redeem-points-for-products', { student_id })
            }
          />
          <Button
            title="增加"
            onPress={() =>
              jumpPage(navigation, 'student_add_or_reduce_reward_point', {
                student_id,
                action_type: 'add',
              })
            }
          />
        </BottomBar>
      )}
    </Page>
  );
}

/** What a record came from, if that has a page. */
function pageOf(refer_type: RewardPointRecord['refer_type']) {
  // Comparing the end lets types with different prefixes share a page. Types that match nothing,
  // such as 'add' and 'reduce', give undefined and so lead nowhere.
  if (refer_type.endsWith('student_order')) return 'order';
  if (refer_type.endsWith('sign')) return 'sign';
  if (refer_type === 'homework') return 'homework';
}
const leadsNowhere = ({ refer_type }: RewardPointRecord) => !pageOf(refer_type);

function Entry({ item }: { item: RewardPointRecord }) {
  const { reward_desc, refer_type, op_user, create_time, point } = item;
  // Only changes by hand name who made them. Notes that don't apply come out falsy, and the `!!`
  // before the time turns a 0 into false.
  const isByHand = refer_type === 'add' || refer_type === 'reduce';
  return (
    <PointRow
      title={reward_desc}
      notes={[
        isByHand && op_user && `操作人：${getUserNameStr(op_user)}`,
        !!create_time && formatTime(create_time, 'YYYY-MM-DD HH:mm:ss'),
      ]}
      point={point}
      opens={!leadsNowhere(item)}
    />
  );
}

const styles = StyleSheet.create({
  total: { paddingHorizontal: space.text, paddingTop: 4, paddingBottom: 12 },
});
