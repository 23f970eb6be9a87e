import { StyleSheet, View } from 'react-native';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';

/** How many parents come, by what is counted. What the school doesn't tell is left out. */
export function HubCounts({ counts }: { counts: Record<string, number | undefined> }) {
  const known = Object.entries(counts).filter(([, value]) => value !== undefined);
  if (!known.length) return null;
  return (
    <View style={styles.counts}>
      <SideBySide>
        {known.map(([caption, value = 0]) => (
          <Figure key={caption} caption={caption} value={value} />
        ))}
      </SideBySide>
    </View>
  );
}

const styles = StyleSheet.create({ counts: { marginBottom: 16 } });
