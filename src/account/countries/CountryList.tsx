/*
 * Lists the countries under their letters and hands the chosen one back to the page that opened
 * the list. The table of dialling codes is flattened once, when the module loads, and every
 * opening of the page shares the result. Tapping a row reports the country and then leaves.
 */
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { LetterHeader } from '../../common/list/LetterHeader';
import { LetterRow, placeIn } from '../../common/list/LetterRow';
import { type Country, CountryDialCodes } from './CountryDialCodes';

/**
 * The order of the table's keys is the order of the sections and of the letter index.
 */
const letters = [...CountryDialCodes.keys()];
/**
 * Headers and countries share one array: a plain string is a header, and the countries after it
 * belong to it until the next string.
 */
const entries = letters.flatMap((letter) => [letter, ...(CountryDialCodes.get(letter) ?? [])]);

/** Picks the dialling code of a phone number. */
export default function CountryList({
  didSelectCountry,
}: {
  didSelectCountry?: (country: Country) => void;
}) {
  const goBack = useGoBack();
  const pick = useStable((country: Country) => {
    // The caller hears of the choice before the page goes, so it can already show the new code
    // when it reappears.
    didSelectCountry?.(country);
    goBack();
  });

  return (
    <Page>
      <CommonLetterList
        dataSource={entries}
        letters={letters}
        renderHeaderItem={(letter) => (
          <LetterHeader letter={letter === '☆' ? '常用' : letter} overCards />
        )}
        renderItem={({ item, index }) => (
          <LetterRow {...placeIn(entries, index)} textAt={space.inside} onPress={() => pick(item)}>
            <View style={styles.country}>
              <Text style={styles.name} numberOfLines={1}>
                {item.name}
              </Text>
              <Text style={text.row}>+{item.code}</Text>
            </View>
          </LetterRow>
        )}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  country: { flexDirection: 'row', gap: 12 },
  name: { ...text.row, flex: 1 },
});
