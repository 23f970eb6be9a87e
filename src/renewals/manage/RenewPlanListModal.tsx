/*
 * Offers the org's renewal plans in a bottom sheet and answers through close. A tap on a row
 * closes it with that plan, the button with the word 'new', so the caller has to tell the two
 * apart. Rows come page by page from the cursor list, while the first reply also decides whether
 * the button is shown.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Row } from '../../common/controls/Row';
import { useCursorList } from '../../common/list/usePagedList';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useCloseOn } from '../../common/sheet/useModalData';
import type { RenewPlan, RenewPlanSummary } from '../RenewPlan';
import { getRenewPlanList } from '../RenewPlanApi';

/** Picks one of the org's plans, or a new one. */
export function RenewPlanListModal({ close }: Closable<RenewPlan | 'new'>) {
  // What is not named here goes on to the sheet as growing. Only groups[0] is read, so the plans
  // have to come as a single group; with no group the sheet gets an empty list.
  const { first, groups, error, ...growing } = useCursorList({
    size: 10,
    load: getRenewPlanList,
    // A reply without a list counts as a page of no plans.
    rows: ({ list = [] }) => list,
    id: ({ renew_plan }: RenewPlanSummary) => renew_plan.id,
  });
  // Has to stand above the early return, as hooks must run in the same order on every render.
  useCloseOn(error);
  if (!first) return null;
  return (
    <CommonBottomSheet
      {...growing}
      title="续费计划"
      dataSource={groups[0]?.list ?? []}
      renderItem={(plan) => <PlanRow plan={plan} onPress={() => close(plan.renew_plan)} />}
    >
      {first.view_configs?.show_create_renew_plan && (
        <SheetButton title="创建续费计划" onPress={() => close('new')} />
      )}
    </CommonBottomSheet>
  );
}

interface Props {
  plan: RenewPlanSummary;
  onPress: () => void;
}
/**
 * Rate and counts are shown as they were sent, with nothing worked out here. Without op_staff the
 * last line ends after the time.
 */
const PlanRow = ({ plan, onPress }: Props) => {
  const { renew_plan, op_staff } = plan;
  return (
    <Row onPress={onPress}>
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={[text.name, styles.title]} numberOfLines={1}>
            {renew_plan.title}
          </Text>
          <Text style={text.small}>
            续报率 <Text style={text.dayFigure}>{plan.renew_rate}%</Text>
          </Text>
        </View>
        <Text style={text.body}>
          应续{plan.total_renew_count}，续报成功{plan.renew_success_count}，续报失败
          {plan.renew_fail_count}
        </Text>
        <Text style={text.caption}>
          {formatTime(renew_plan.create_time, 'YYYY-MM-DD HH:mm:ss')}
          {op_staff && ` ${op_staff.name}创建`}
        </Text>
      </View>
    </Row>
  );
};

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 16, gap: 4 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
