/*
 * Lists units and closes with the tapped one at once, so there is no draft, no button and no mark
 * on an earlier choice.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';

interface Props extends Closable<string> {
  units: string[];
}

export const SelectUnitModal = ({ units, close }: Props) => (
  <CommonBottomSheet
    title="选择单位"
    dataSource={units}
    renderItem={(unit) => <OptionRow name={unit} chosen={false} onPress={() => close(unit)} />}
  />
);
