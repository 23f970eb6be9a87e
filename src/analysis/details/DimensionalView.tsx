/*
 * Draws a chip for each dimension and lights the one whose value equals the current key. It keeps
 * no state: a press goes to the parent, and the light moves when a new key comes back.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space } from '../../app/look';
import { ChoiceChip } from '../../common/controls/ChoiceChip';
import type { DimensionalOption } from './options';

interface Props {
  /**
   * Compared with the `value` of the options. A key that none of them has leaves all chips unlit.
   */
  dimensionalKey: string;
  dimensionalOptions: DimensionalOption[];
  /** Also for the one that is chosen. */
  onDimensionalChange: (value: string) => void;
}

/** What rows can be about, in one line. Few fill it, more scroll sideways. */
export const DimensionalView = ({
  dimensionalKey,
  dimensionalOptions,
  onDimensionalChange,
}: Props) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.line}
    contentContainerStyle={styles.chips}
  >
    {dimensionalOptions.map(({ name, value }) => (
      <View key={value} style={styles.chip}>
        <ChoiceChip
          name={LocalizedString(name)}
          on={value === dimensionalKey}
          onPress={() => onDimensionalChange(value)}
        />
      </View>
    ))}
  </ScrollView>
);

/**
 * The negative margin cancels the padding of the card around it, so chips scroll to the card's
 * edge; the content's own padding puts the first chip back in line with the text.
 */
const styles = StyleSheet.create({
  line: { marginHorizontal: -space.inside, flexGrow: 0 },
  chips: { flexGrow: 1, gap: 8, paddingHorizontal: space.inside },
  chip: { flexGrow: 1, maxWidth: 160, minWidth: 72 },
});
