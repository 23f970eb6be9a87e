import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { SheetOperation } from './operationsOf';

interface Props<Key> {
  operations: SheetOperation<Key>[];
  onPress: (id: Key) => void;
}

/** What can be done, as round buttons side by side. They scroll when they are many. */
export const SheetOperations = <Key extends string>({ operations, onPress }: Props<Key>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.operations}
  >
    {operations.map(({ id, title, icon: Icon }) => (
      <CustomButton key={id} style={styles.operation} hideShadowView onPress={() => onPress(id)}>
        <View style={styles.disc}>
          <Icon {...icon.row} />
        </View>
        <Text style={styles.title}>{title}</Text>
      </CustomButton>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  operations: {
    flexGrow: 1,
    justifyContent: 'space-evenly',
    gap: 8,
    paddingTop: 24,
    paddingHorizontal: 12,
    paddingBottom: 20,
  },
  operation: { width: 68, gap: 8, alignItems: 'center' },
  disc: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  title: { ...text.caption, textAlign: 'center', color: color.ink2 },
});
