/*
 * Shows a sheet with common periods and one cell for a number of days of one's own, and closes
 * with the number. Two states work together: `chosen` holds the days of a preset, and `typed`
 * holds the text of the last cell. While `chosen` is undefined, the typed text counts. Choosing a
 * preset leaves the text alone, so it is there again on returning to that cell.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, radius, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import type { Closable } from '../../app/useModal';
import { useModalFocus } from '../../app/useModalFocus';
import { CARD_COUNTS } from '../../common/CardCategory';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';

/**
 * Months count as 30 days, but a year as 365. The days also tell which cell is chosen, so no two
 * presets may share a number.
 */
const PRESETS = [
  { title: '不限', days: 0 },
  { title: '1个月', days: 30 },
  { title: '2个月', days: 60 },
  { title: '3个月', days: 90 },
  { title: '4个月', days: 120 },
  { title: '5个月', days: 150 },
  { title: '半年', days: 180 },
  { title: '一年', days: 365 },
  { title: '两年', days: 730 },
];

interface Props extends Closable<number> {
  /** None is without an end. */
  days?: number;
}

/** Sets how many days something on a card is valid, and answers with them: 0 has no end. */
export function AddExpireDaysModal({ days: given = 0, close }: Props) {
  // 30 opens with the preset 1个月 chosen and an empty text; 45 matches none, so the last cell opens
  // with "45" in it.
  const isPreset = PRESETS.some(({ days }) => days === given);
  /** Of a preset; nothing while the days are typed. */
  const [chosen, setChosen] = useState(isPreset ? given : undefined);
  const [typed, setTyped] = useState(isPreset ? '' : `${given}`);
  // Compared with `undefined`, since 0 is a choice too: the preset without an end.
  const isTyping = chosen === undefined;

  function confirm() {
    // `??` keeps a chosen 0, where `||` would go on to the typed text.
    const days = chosen ?? Number(typed);
    // An empty text and a typed "0" both give 0 and are turned down. No end can thus be chosen
    // only by its preset, not by leaving the field empty.
    if (isTyping && !days) return toast('请输入天数');
    close(days);
  }
  return (
    <CommonBottomSheet title="设置有效期">
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={styles.cells}
        keyboardShouldPersistTaps="handled"
      >
        {PRESETS.map(({ title, days }) => (
          <Cell key={title} isChosen={days === chosen} onPress={() => setChosen(days)}>
            <Text style={days === chosen ? styles.chosenTitle : text.body}>
              {LocalizedString(title)}
            </Text>
            {!!days && (
              <Text style={days === chosen ? styles.chosenDays : text.caption}>{days}天</Text>
            )}
          </Cell>
        ))}
        <Cell isChosen={isTyping} onPress={() => setChosen(undefined)}>
          {isTyping ? (
            <DaysField value={typed} onChange={setTyped} />
          ) : (
            <Text style={text.body}>{typed || LocalizedString('自定义')}</Text>
          )}
        </Cell>
      </ScrollView>
      <SheetButton onPress={confirm} />
    </CommonBottomSheet>
  );
}

/**
 * The role and the selected state come after the spread, so a caller's props can't replace them.
 */
const Cell = ({
  isChosen,
  ...button
}: { isChosen: boolean } & React.ComponentProps<typeof CustomButton>) => (
  <View style={styles.place}>
    <CustomButton
      {...button}
      style={[styles.cell, isChosen && styles.chosen]}
      role="option"
      aria-selected={isChosen}
    />
  </View>
);

/**
 * A component of its own, so that the focus hook runs only while the field is on screen. Input is
 * filtered and held to the maximum for days before it reaches the state.
 */
const DaysField = ({ value, onChange }: { value: string; onChange: (days: string) => void }) => (
  <TextInput
    {...useModalFocus()}
    style={styles.field}
    value={value}
    placeholder="输入天数"
    placeholderTextColor={color.hint}
    keyboardType="number-pad"
    returnKeyType="done"
    autoCorrect={false}
    onChangeText={(typed) =>
      onChange(isEqualMaxValue(qxNumberRegex(typed), CARD_COUNTS.duration.max))
    }
  />
);

/**
 * Each cell has half of it on every side, which makes 10 between neighbours. The container takes
 * the same half off its own padding, so the outer cells still line up with `space.inside`.
 */
const GAP = 10;

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 }, // over a keyboard the button stays in sight
  cells: {
    paddingHorizontal: space.inside - GAP / 2,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  place: { width: '25%', padding: GAP / 2 },
  cell: {
    height: 60,
    gap: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  chosen: { backgroundColor: color.blueChosen },
  chosenTitle: { ...text.bodyName, color: color.blue },
  chosenDays: { ...text.caption, color: color.blue },
  field: { ...text.body, width: '100%', height: 60, color: color.blue, textAlign: 'center' },
});
