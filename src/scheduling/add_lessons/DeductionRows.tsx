import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useChangeLessonConsume } from '../../attendance/useChangeLessonConsume';
import type { CardDeductions } from '../../common/CardCategory';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { PickedRow } from '../../common/form/PickedRow';

interface Props {
  /** The cards that lessons take. Those for a time have nothing to deduct. */
  value: CardDeductions;
  onChange: (change: CardDeductions) => void;
}

const GAP = LANGUAGE_IS_EN ? ' ' : '';

const KINDS = [
  { kind: 'class_hour', label: '对于课时卡', unit: '课时' },
  { kind: 'fee', label: '对于储值卡', unit: '元' },
] as const;

/** What each lesson takes off a card. */
export function DeductionRows({ value, onChange }: Props) {
  const changeLessonConsume = useChangeLessonConsume();
  const kinds = KINDS.filter(({ kind }) => kind in value);
  if (!kinds.length) return null;
  return (
    <Rows>
      <View style={styles.title}>
        <Text style={text.name}>{LocalizedString('每节扣课数')}</Text>
      </View>
      {kinds.map(({ kind, label, unit }) => {
        const { count } = value[kind] ?? {};
        return (
          <PickedRow
            key={kind}
            label={LocalizedString(label)}
            onPress={async () => {
              const fresh = await changeLessonConsume(kind, count);
              if (fresh !== undefined) onChange({ [kind]: { count: fresh } });
            }}
          >
            <WithFigures style={text.small}>
              {(count ?? 0) + GAP + LocalizedString(unit)}
            </WithFigures>
          </PickedRow>
        );
      })}
    </Rows>
  );
}

const styles = StyleSheet.create({ title: { paddingHorizontal: space.inside, paddingTop: 16 } });
