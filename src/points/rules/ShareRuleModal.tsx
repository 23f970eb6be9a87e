/*
 * Asks for both numbers of the sharing rule in one sheet and hands them to `save` as a finished
 * cell. The fields are kept as text while typing and become numbers after the checks have passed.
 * The sheet closes after the save, so a save that throws leaves it open with what was typed.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { RuleCells } from '../RewardPointRule';
import { isRight, MOST } from './usePointRules';

type Cell = RuleCells['share_moments'];

interface Props extends Closable {
  title: string;
  cell: Cell;
  save: (cell: Cell) => Promise<void>;
}

/** The one rule with two numbers: the points for a share, and the most that a day brings. */
export function ShareRuleModal({ title, cell, save, close }: Props) {
  // A 0 or a missing limit starts as an empty field, so nobody has to delete a 0 first.
  const [point, setPoint] = useState(`${cell.point || ''}`);
  const [most, setMost] = useState(`${cell.max_point_by_day || ''}`);
  const confirm = useSubmit(async () => {
    // isRight shows its own toast. Because `||` stops at the first wrong number, one press brings
    // one toast.
    if (!isRight(point) || !isRight(most)) return;
    // Equal numbers pass: with 5 per share, a limit of 5 allows one share a day and 4 is refused.
    if (Number(most) < Number(point)) return toast('每天最多的积分不能少于每次分享的积分');
    // Saving also switches the rule on, whether the sheet came from the switch or from the number
    // row.
    await save({ opened: true, point: Number(point), max_point_by_day: Number(most) });
    close();
  });

  return (
    <CommonBottomSheet title={title}>
      <Text style={styles.tip}>
        Tips:第一行为每分享一次朋友圈送多少积分，第二行为每天最多送多少积分
      </Text>
      <Rows bare>
        <NumberRow
          autoFocus
          label="每次分享"
          unit="积分"
          max={MOST}
          value={point}
          onChange={setPoint}
        />
        <NumberRow label="每天最多" unit="积分" max={MOST} value={most} onChange={setMost} />
      </Rows>
      <SheetButton onPress={confirm} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({ tip: { ...text.small, paddingHorizontal: space.inside } });
