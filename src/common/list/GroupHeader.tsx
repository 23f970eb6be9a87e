/*
 * Heads a group of a list, with the header from `Headings` or else `MonthHeader`. It gets only a
 * title, so it looks its group up in `Months` to tell whether there are rows under it.
 */
import { type ComponentType, createContext, use } from 'react';
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { MonthHeader } from './MonthHeader';
import { Months } from './useMonth';

interface Heading {
  header?: ComponentType<{ title: string }>;
  /** Said under the header of a month without rows, while others have some. */
  empty?: string;
}

/** How the groups of a list are headed. */
export const Headings = createContext<Heading>({});

export function GroupHeader({ title }: { title: string }) {
  const { header: Header = MonthHeader, empty } = use(Headings);
  const groups = use(Months);
  // Groups are matched by `period_str`, so the title has to be that very text.
  const isBare = groups.some(({ period_str, list }) => period_str === title && !list.length);
  return (
    <>
      <Header title={title} />
      {!!empty && isBare && groups.some(({ list }) => list.length) && (
        <Text style={[layout.column, styles.none]}>{LocalizedString(empty)}</Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  none: {
    ...text.small,
    paddingHorizontal: space.text,
    paddingBottom: 16,
    backgroundColor: color.bg,
  },
});
