import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import type { RowProps } from '../../common/list/ListProps';
import { type Country, CountryDialCodes } from './CountryDialCodes';

interface Entry extends Country {
  letter: string;
}

const letters = [...CountryDialCodes.keys()];
const entries = letters.flatMap((letter) => [
  letter,
  ...(CountryDialCodes.get(letter) ?? []).map((country) => ({ letter, ...country })),
]);
const idOf = ({ letter, name, code }: Entry) => `${letter}${name}${code}`;

/** Picks the dialling code of a phone number. */
export default function CountryList({
  didSelectCountry,
}: {
  didSelectCountry?: (country: Country) => void;
}) {
  const goBack = useGoBack();
  const pick = useStable(({ name, code }: Entry) => {
    didSelectCountry?.({ name, code });
    goBack();
  });
  const Row = useMemo(() => rowOf(pick), [pick]);

  return (
    <Page>
      <CommonLetterList
        dataSource={entries}
        letters={letters}
        id={idOf}
        row={Row}
        rowHeight={48}
        header={Letter}
        headerHeight={28}
      />
    </Page>
  );
}

const rowOf =
  (pick: (entry: Entry) => void) =>
  ({ item, last }: RowProps<Entry>) => (
    <View style={layout.column}>
      <CustomButton style={styles.row} onPress={() => pick(item)}>
        <Text style={text.row}>{item.name}</Text>
        <Text style={text.amount}>+{item.code}</Text>
        {!last && <View style={styles.hairline} />}
      </CustomButton>
    </View>
  );

const Letter = ({ title }: { title: string }) => (
  <View style={[layout.column, styles.letter]}>
    <Text style={text.small}>{title === '☆' ? '常用' : title}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: 48,
    paddingLeft: space.inside,
    paddingRight: 44, // clear of the letters at the edge
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.card,
  },
  hairline: { ...layout.hairline, position: 'absolute', left: space.inside, right: 0, bottom: 0 },
  letter: {
    height: 28,
    paddingHorizontal: space.inside,
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
});
