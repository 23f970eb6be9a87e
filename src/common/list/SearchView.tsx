/*
 * Puts a field and its results in a modal above the current screen, holding no state of its own.
 * Typing goes out through `setText` and comes back as `text`, `busy` and `found`. With results the
 * list fills the room below the bar; without them a veil shows there, and pressing it closes the
 * overlay.
 */
import Search from 'lucide-react-native/icons/search';
import type { ComponentType } from 'react';
import { ActivityIndicator, FlatList, Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, text as type } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';

interface Props<Row> {
  visible: boolean;
  /**
   * Left out, it becomes '', so the input stays controlled.
   */
  text?: string;
  busy: boolean;
  /**
   * Keyed by index, so rows need no id; state kept inside a row component would pass to whatever
   * result comes to stand there.
   */
  found: Row[];
  setText: (text: string) => void;
  close: () => void;
  placeholder: string;
  /**
   * Must keep its identity between renders, or each row mounts anew.
   */
  row: ComponentType<{ item: Row }>;
  open: (row: Row) => void;
}

/** The search overlay, drawing what `useSearch` returns. */
export function SearchView<Row>({ row: Row, open, close, text = '', ...search }: Props<Row>) {
  const { top } = useSafeAreaInsets();
  return (
    <Modal visible={search.visible} transparent onRequestClose={close}>
      <View style={[styles.bar, { paddingTop: top }]}>
        <View style={styles.field}>
          <Search size={16} strokeWidth={1.9} color={color.hint} />
          <TextInput
            style={[type.body, styles.input]}
            autoFocus
            value={text}
            onChangeText={search.setText}
            placeholder={search.placeholder}
            placeholderTextColor={color.hint}
          />
          {search.busy && <ActivityIndicator size="small" color={color.blue} />}
        </View>
        <Pressable style={styles.cancel} onPress={close} accessibilityRole="button">
          <Text style={type.row}>取消</Text>
        </Pressable>
      </View>
      <Pressable style={styles.veil} onPress={close} accessibilityLabel="关闭搜索" />
      <FlatList
        style={search.found.length ? styles.results : styles.none}
        data={search.found}
        keyExtractor={(_, index) => String(index)}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <Pressable
            style={styles.row}
            accessibilityRole="button"
            onPress={() => {
              // Closing comes first: the modal lies above the screen, and would cover what `open`
              // shows there.
              close();
              open(item);
            }}
          >
            <Row item={item} />
          </Pressable>
        )}
      />
    </Modal>
  );
}

/**
 * The veil is absolute and takes no room. `results` grows over it, while `none` gives up a list's
 * usual growth, so presses reach the veil.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, backgroundColor: color.bg },
  field: {
    flex: 1,
    height: 36,
    marginVertical: 4,
    paddingHorizontal: 14,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 18,
    backgroundColor: color.card,
  },
  input: { flex: 1, height: 36 },
  cancel: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  veil: { ...StyleSheet.absoluteFill, top: 44, backgroundColor: '#00000033' },
  results: { flex: 1, backgroundColor: color.bg },
  none: { flexGrow: 0 },
  row: { margin: 12, marginBottom: 0, padding: 20, borderRadius: 6, backgroundColor: color.card },
});
