import { StyleSheet, View } from 'react-native';
import { useLeave } from '../../app/navigation';
import { HeaderButton } from './HeaderButton';

/** In place of the way back, where leaving gives up what has been written. */
export const CancelButton = () => (
  <View style={styles.place}>
    <HeaderButton plain title="取消" onPress={useLeave()} />
  </View>
);

const styles = StyleSheet.create({ place: { marginLeft: 12 } });
