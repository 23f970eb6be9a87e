import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { monthTitle } from '../CommonUtils/dateTexts';
import { DownMark } from '../controls/DownMark';
import { MaybeButton } from '../controls/MaybeButton';
import { chooseMonth } from '../time/chooseMonth';
import { todayIs } from '../time/Day';

interface Props {
  title: string;
  /** "YYYY-MM", where the title says something else. */
  month?: string;
  /** Chooses another month. In a list with `GoToMonth` it does so by itself. */
  onPress?: () => void;
  /** At the right: what the month comes to. */
  children?: ReactNode;
}

/** Around a list whose months lead to any other one: gets the month that is picked. */
export const GoToMonth = createContext<((month: string) => void) | undefined>(undefined);

export function MonthHeader({ title, month = title, onPress, children }: Props) {
  const go = useContext(GoToMonth);
  const pick = async () =>
    go?.(await chooseMonth(month, { first: '2000-01', last: todayIs().slice(0, 7) }));
  const press = onPress ?? (go && pick);
  return (
    <View style={styles.ground}>
      <View style={[layout.column, styles.header]}>
        <MaybeButton style={[styles.label, press && styles.outlined]} hitSlop={8} onPress={press}>
          <Text style={text.bodyName}>{LocalizedString(monthTitle(title))}</Text>
          {press && <DownMark />}
        </MaybeButton>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  header: {
    height: 48,
    paddingLeft: 20,
    paddingRight: space.text,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  label: {
    height: 28,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  outlined: { borderWidth: 1, borderColor: color.edge, borderRadius: 14 },
});
