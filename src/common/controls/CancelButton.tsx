import { StyleSheet, View } from 'react-native';
import { HeaderButton } from './HeaderButton';

/** In place of the way back, where leaving gives up what has been written. */
export const CancelButton = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.place}>
    <HeaderButton plain title="取消" onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({ place: { marginLeft: 12 } });
