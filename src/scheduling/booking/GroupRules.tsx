/*
 * Draws the rules that group classes share, whether change saves them for the org or for one
 * class. Times, the switch and the least count each send only their own field through the change
 * that the caller passes. The row for the least count shows only while auto_cancel is on.
 */
import { useModal } from '../../app/useModal';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { SwitchRow } from '../../common/form/SwitchRow';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { AheadRow } from './AheadRow';
import type { RuleRowsProps } from './AppointmentRules';

/** The rules for classes in groups that an org and a class can have. */
export function GroupRules(props: RuleRowsProps) {
  const { rules, change } = props;
  const openModal = useModal();
  // A count of 0 or none opens as an empty field, just as the row shows it empty.
  const askCount = () =>
    openModal(CommonAlertInput, {
      title: '最少上课人数',
      placeholder: '请输入最少上课人数',
      text: rules.min_count ? String(rules.min_count) : '',
      keyboardType: 'number-pad',
      isEnableEmpty: true,
      // An empty field may be confirmed, and Number('') is 0, so emptying it saves min_count as 0.
      // "5" is saved as 5.
      onConfirm: async (count, closeModal) => {
        // Closing waits for the save: when it fails, closeModal isn't reached and the dialog stays
        // open for another try.
        await change({ min_count: Number(count) });
        closeModal();
      },
    });
  return (
    <>
      <Rows>
        <AheadRow {...props} label="约课开始时间" name="start_before" />
        <AheadRow {...props} label="约课锁定时间" name="lock_before" />
      </Rows>
      <FormNote>锁定后,学员仍可预约,但已预约的无法取消</FormNote>
      <Rows>
        <SwitchRow
          label="锁定时,人数少则自动取消"
          isOn={rules.auto_cancel}
          onChange={(auto_cancel) => change({ auto_cancel })}
        />
        {rules.auto_cancel && (
          <PickedRow
            label="最少上课人数"
            value={rules.min_count ? String(rules.min_count) : ''}
            onPick={askCount}
          />
        )}
      </Rows>
    </>
  );
}
