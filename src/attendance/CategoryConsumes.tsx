/*
 * Draws one selectable row for each countable kind of card on offer, and keeps no state of its
 * own: `value` comes from the form, and each change goes back through `onChange` as a new record.
 * A press on a row switches the kind off, or asks for its count first; the button inside the row
 * asks again for a kind that is already on. Before sending, a form passes its record through
 * `countsOf`, which drops kinds without a count.
 */
import { omit, pickBy } from 'es-toolkit/object';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import type { CardCategory, CardDeductions } from '../common/CardCategory';
import { Arrow } from '../common/controls/Arrow';
import { CheckDisc } from '../common/controls/CheckDisc';
import { Row } from '../common/controls/Row';
import { Rows } from '../common/controls/Rows';
import { FormNote } from '../common/form/FormNote';
import { useChangeLessonConsume } from './useChangeLessonConsume';

interface Props {
  /** The kinds of card that there are. */
  categories: string[];
  /** Those that lessons take, with what one lesson deducts. */
  value: CardDeductions;
  /** What the picker starts from where nothing is set. */
  presets?: CardDeductions;
  onChange: (value: CardDeductions) => void;
}

/**
 * The rows keep this order, whatever the order of `categories`. There is no entry for `duration`,
 * which gets a note in place of a row.
 */
const KINDS = [
  {
    kind: 'class_hour',
    title: LocalizedString('按课时'),
    empty: LocalizedString('设置每节课时数'),
    told: (count: number) => (LANGUAGE_IS_EN ? `${count} class hours` : `每节课${count}课时`),
  },
  {
    kind: 'fee',
    title: LocalizedString('按金额'),
    empty: LocalizedString('设置每节扣课金额'),
    told: (count: number) => (LANGUAGE_IS_EN ? `$${count}` : `每节课${count}元`),
  },
] as const;

/** Which cards lessons take, and what they deduct from each. A form's `countsOf` it is sent. */
export function CategoryConsumes({ categories, value, presets = {}, onChange }: Props) {
  const changeLessonConsume = useChangeLessonConsume();

  // A `preset` passed as undefined falls back to the one from `presets`, so a kind that is off
  // starts from there. An undefined answer leaves the value alone, while 0 is stored like any
  // other count.
  async function change(kind: CardCategory, preset = presets[kind]?.count) {
    const count = await changeLessonConsume(kind, preset);
    if (count !== undefined) onChange({ ...value, [kind]: { count } });
  }
  // Being a key of `value` is what makes a kind selected, even while its count is missing.
  // Switching off drops the count too: with { fee: { count: 5 } } the form gets {}, and the next
  // press starts from the preset, not from 5.
  const toggle = (kind: CardCategory) =>
    kind in value ? onChange(omit(value, [kind])) : change(kind);

  return (
    <>
      {categories.includes('duration') && <FormNote>自动支持课消时段卡</FormNote>}
      <Rows>
        {KINDS.filter(({ kind }) => categories.includes(kind)).map((row) => {
          const { kind, title } = row;
          const count = value[kind]?.count;
          return (
            <Row
              key={kind}
              height={80}
              role="option"
              aria-selected={kind in value}
              onPress={() => toggle(kind)}
            >
              <View style={styles.texts}>
                <Text style={text.name}>{title}</Text>
                <CustomButton
                  style={styles.value}
                  hitSlop={8}
                  onPress={() => change(kind, kind in value ? count : undefined)}
                >
                  <Text style={count === undefined ? styles.empty : text.body}>
                    {count === undefined ? row.empty : row.told(count)}
                  </Text>
                  <Arrow />
                </CustomButton>
              </View>
              <CheckDisc on={kind in value} />
            </Row>
          );
        })}
      </Rows>
    </>
  );
}

/**
 * Compares with undefined and null instead of testing for truth, so that a count of 0 stays.
 */
const isSet = ({ count }: { count?: number | null } = {}) => count !== undefined && count !== null;
export const countsOf = (value: CardDeductions): CardDeductions => pickBy(value, isSet);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2, alignItems: 'flex-start' },
  value: { flexDirection: 'row', alignItems: 'center' },
  empty: { ...text.body, color: color.hint },
});
