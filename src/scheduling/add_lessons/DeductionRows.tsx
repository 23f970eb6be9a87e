/*
 * Shows one row for each card category that a lesson counts against, and hands up a change of a
 * single count. The categories come from countedIn; the number shown comes from value, so nothing
 * is kept here and the parent must pass the new value back down.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DeductionRow } from '../../attendance/DeductionRow';
import { type CardDeductions, countedIn } from '../../common/CardCategory';
import { Rows } from '../../common/controls/Rows';

interface Props {
  /** The cards that lessons take. Those for a time have nothing to deduct. */
  value: CardDeductions;
  /**
   * The change holds just the category that was edited, such as { fee: { count: 3 } }, so the
   * parent has to merge it into what it has.
   */
  onChange: (change: CardDeductions) => void;
}

const LABELS = { class_hour: '对于课时卡', fee: '对于储值卡' };

/** What each lesson takes off a card. */
export function DeductionRows({ value, onChange }: Props) {
  // With no counted category the whole block goes, title included.
  const categories = countedIn(value);
  if (!categories.length) return null;
  return (
    <Rows>
      <View style={styles.title}>
        <Text style={text.name}>{LocalizedString('每节扣课数')}</Text>
      </View>
      {categories.map((category) => (
        <DeductionRow
          key={category}
          label={LABELS[category]}
          category={category}
          count={value[category]?.count}
          onChange={(count) => onChange({ [category]: { count } })}
        />
      ))}
    </Rows>
  );
}

const styles = StyleSheet.create({ title: { paddingHorizontal: space.inside, paddingTop: 16 } });
