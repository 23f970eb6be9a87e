/*
 * Draws the card at the top of an order: its state, a hint, the sum owed, the group purchase and
 * buttons for the next steps. headOf() turns the order into the words to show, and this component
 * arranges them. The order names its buttons by key; the texts come from BUTTONS and the handlers
 * from `actions` under the same key.
 */
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import type { OrderButton, StudentOrder } from '../StudentOrder';
import { GroupBuyRow } from './GroupBuyRow';
import { headOf } from './headOf';

interface Props {
  detail: StudentOrder;
  /** What each button does. */
  actions: Record<OrderButton, () => void>;
  showVersions: () => void;
  showGroup: () => void;
  invite: () => void;
}

/**
 * Typed as a full Record, so a new OrderButton doesn't compile until it has a text here; `actions`
 * demands a handler in the same way.
 */
const BUTTONS: Record<OrderButton, string> = {
  in_arrear: '收尾款',
  to_pay: '去收款',
  need_stu_info: '完善学员信息',
  need_stu_and_order_info: '关联学员报名',
};

/** How an order stands, and what is to be done next. */
export function OrderHead({ detail, actions, showVersions, showGroup, invite }: Props) {
  const head = headOf(detail);
  // Without a head the whole card is left out, including the buttons and the group row.
  if (!head) return null;
  // `owed` also makes the title smaller, so that the sum stands out as the main figure.
  const { title, isUrgent, tip, owed } = head;
  // A tip comes in up to three pieces so that the middle one can be emphasised inside the
  // sentence. The first piece decides: if it is empty, the other two aren't shown.
  const [before, warning, after] = tip ?? [];
  // Keys without a text are dropped, as they would give a button with no title. The rest keep the
  // order in which `detail` lists them.
  const buttons = (detail.buttons ?? []).filter((key) => key in BUTTONS);
  return (
    <Card>
      <View style={styles.top}>
        <Text style={[owed ? text.name : text.title, isUrgent && styles.urgent]}>{title}</Text>
        {!!detail.order_change_count && (
          <ArrowLink title={`${detail.order_change_count}次修改`} onPress={showVersions} />
        )}
      </View>
      {!!before && (
        <Text style={styles.tip}>
          {before}
          {!!warning && <Text style={styles.warning}>{warning}</Text>}
          {after}
        </Text>
      )}
      {owed && (
        <View style={styles.owed}>
          <Text style={text.small}>{owed.before}</Text>
          <Figure value={owed.yuan} unit={owed.after} />
        </View>
      )}
      <GroupBuyRow detail={detail} onPress={showGroup} invite={invite} />
      {buttons.length > 0 && (
        <View style={styles.buttons}>
          {buttons.map((key) => (
            <Button key={key} title={BUTTONS[key]} onPress={actions[key]} />
          ))}
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  urgent: { color: color.red },
  tip: { ...text.body, marginTop: 4, color: color.ink2 },
  warning: { ...fontMediumBold(), color: color.absent },
  owed: { marginTop: 12, gap: 4 },
  buttons: { marginTop: 16, marginBottom: 4, gap: 8 },
});
