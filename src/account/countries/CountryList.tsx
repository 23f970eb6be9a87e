import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { type Country, CountryDialCodes } from './CountryDialCodes';

const letters = [...CountryDialCodes.keys()];
const entries = letters.flatMap((letter) => [letter, ...(CountryDialCodes.get(letter) ?? [])]);

/** Picks the dialling code of a phone number. */
export default function CountryList({
  didSelectCountry,
}: {
  didSelectCountry?: (country: Country) => void;
}) {
  const goBack = useGoBack();
  const pick = useStable((country: Country) => {
    didSelectCountry?.(country);
    goBack();
  });

  return (
    <Page>
      <CommonLetterList
        dataSource={entries}
        letters={letters}
        renderHeaderItem={(letter) => <Letter letter={letter} />}
        renderItem={({ item, index }) => (
          <Row country={item} isFirst={typeof entries[index - 1] === 'string'} onPress={pick} />
        )}
      />
    </Page>
  );
}

interface RowProps {
  country: Country;
  isFirst: boolean;
  onPress: (country: Country) => void;
}
const Row = ({ country, isFirst, onPress }: RowProps) => (
  <View style={layout.column}>
    <CustomButton style={styles.row} onPress={() => onPress(country)}>
      {!isFirst && <View style={styles.hairline} />}
      <Text style={text.row}>{country.name}</Text>
      <Text style={text.row}>+{country.code}</Text>
    </CustomButton>
  </View>
);

const Letter = ({ letter }: { letter: string }) => (
  <View style={[layout.column, styles.letter]}>
    <Text style={text.small}>{letter === '☆' ? '常用' : letter}</Text>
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
  hairline: { ...layout.hairline, position: 'absolute', left: space.inside, right: 0, top: 0 },
  letter: {
    height: 28,
    paddingHorizontal: space.inside,
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
});
