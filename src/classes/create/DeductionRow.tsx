/*
 * Shows the count taken per lesson and, on a tap, asks for another one, which goes to the parent
 * by onChange; the row keeps no state of its own.
 */
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { useChangeLessonConsume } from '../../attendance/useChangeLessonConsume';
import type { CardCategory } from '../../common/CardCategory';
import { WithFigures } from '../../common/controls/WithFigures';
import { PickedRow } from '../../common/form/PickedRow';

interface Props {
  category: Exclude<CardCategory, 'duration'>;
  /**
   * Undefined leaves the placeholder in the row; 0 is a real count and is shown with its unit.
   */
  value?: number;
  onChange: (count: number) => void;
}

const WORDS = {
  class_hour: { label: '默认每节消耗课时', unit: '课时' },
  fee: { label: '默认每节扣费金额', unit: '元' },
};

/** What a lesson of a new class takes off the one kind of card that pays for it. */
export function DeductionRow({ category, value, onChange }: Props) {
  const changeLessonConsume = useChangeLessonConsume();
  const { label, unit } = WORDS[category];
  async function change() {
    const count = await changeLessonConsume(category, value);
    // Undefined means that no new count was given, so the parent keeps its value; 0 must pass,
    // hence no plain truth test.
    if (count !== undefined) onChange(count);
  }
  return (
    <PickedRow
      label={LocalizedString(label)}
      placeholder={LocalizedString('输入金额')}
      onPress={change}
    >
      {value !== undefined && (
        <WithFigures style={text.small}>{`${value}${LocalizedString(unit)}`}</WithFigures>
      )}
    </PickedRow>
  );
}
