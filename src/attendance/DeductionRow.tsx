import { LANGUAGE_IS_EN, LocalizedString } from '../app/LocalizationUtils';
import { text } from '../app/look';
import { type CountedCategory, unitOf } from '../common/CardCategory';
import { WithFigures } from '../common/controls/WithFigures';
import { PickedRow } from '../common/form/PickedRow';
import { type ConsumeWords, useChangeLessonConsume } from './useChangeLessonConsume';

interface Props extends ConsumeWords {
  label: string;
  /** Shown while there is no count, in place of a 0. */
  placeholder?: string;
  category: CountedCategory;
  count?: number;
  onChange: (count: number) => void;
}

const GAP = LANGUAGE_IS_EN ? ' ' : '';

/** A row of a form that asks what one lesson takes off a card. */
export function DeductionRow({ label, placeholder, category, count, onChange, ...words }: Props) {
  const changeLessonConsume = useChangeLessonConsume();
  async function change() {
    const fresh = await changeLessonConsume(category, count, words);
    if (fresh !== undefined) onChange(fresh);
  }
  return (
    <PickedRow label={label} placeholder={placeholder} onPress={change}>
      {(count !== undefined || !placeholder) && (
        <WithFigures style={text.small}>
          {(count ?? 0) + GAP + LocalizedString(unitOf(category))}
        </WithFigures>
      )}
    </PickedRow>
  );
}
