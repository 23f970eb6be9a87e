import { LocalizedString } from '../../app/LocalizationUtils';
import type { Closable } from '../../app/useModal';
import { type DateRangeKey, getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';

const NO_DATE = '不限';
export const OWN_DATE = '自定义时间';
const PRESETS: DateRangeKey[] = ['today', 'yesterday', 'thisWeek', 'lastWeek'];

interface Props extends Closable<{ name: string; start_time?: number; end_time?: number }> {
  /** The name of the present choice, if there is one. */
  selDate?: string;
}

/** Picks a time that has a name, or the way to the calendar. Its end is the day after the last. */
export const SelectDateModal = ({ selDate = NO_DATE, close }: Props) => (
  <CommonBottomSheet
    title="选择时间"
    dataSource={[
      { name: NO_DATE },
      ...PRESETS.map((key) => getDateMmethodTs(key)),
      { name: OWN_DATE },
    ]}
    renderItem={(choice) => (
      <OptionRow
        name={LocalizedString(choice.name)}
        chosen={choice.name === selDate}
        onPress={() => close(choice)}
      />
    )}
  />
);
