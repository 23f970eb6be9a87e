import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The room that a list leaves under its last row. */
export const ListBottom = () => <View style={{ height: useSafeAreaInsets().bottom || 20 }} />;
