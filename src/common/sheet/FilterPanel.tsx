/*
 * Lays out the filters of a list in a panel under its bar: the parts scroll, while the two buttons
 * stay in place below them. It holds no filter values itself; the parts and both handlers come
 * from the owner.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DropPanel } from './DropPanel';
import { SheetChoice } from './SheetChoice';

interface Props {
  /** Where it drops from: what `FilterBar` tells. */
  top: number;
  /**
   * Both handlers go to the buttons as they are. Nothing here closes the panel after a press, so
   * that is up to the owner.
   */
  onReset: () => void;
  onDone: () => void;
  /** A `FilterPart` for each kind of filter. */
  children: ReactNode;
}

/** The filters of a list. They count once "确定" is pressed. */
export const FilterPanel = ({ top, onReset, onDone, children }: Props) => (
  <DropPanel top={top}>
    <ScrollView contentContainerStyle={styles.parts}>{children}</ScrollView>
    <View style={styles.buttons}>
      <SheetChoice
        second={{ title: '重置', onPress: onReset }}
        first={{ title: '确定', onPress: onDone }}
      />
    </View>
  </DropPanel>
);

/**
 * `title` is looked up by `LocalizedString` here, so pass the text untranslated.
 */
export const FilterPart = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.part}>
    <Text style={text.name} role="heading">
      {LocalizedString(title)}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  parts: { gap: 24, paddingHorizontal: space.inside, paddingTop: 20, paddingBottom: 8 },
  part: { gap: 12 },
  buttons: { paddingBottom: 20 },
});
