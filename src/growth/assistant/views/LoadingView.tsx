/*
 * Shows a spinner beside a message in a bubble; CardPicker borrows it, with a message of its own,
 * while its cards load.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { ViewProps } from '../DynamicRenderer';
import { Bubble } from './Bubble';

/**
 * An empty message gets the usual words too, not only a missing one.
 */
export const LoadingView = ({ content: { message } }: ViewProps<'loading'>) => (
  <Bubble>
    <View style={styles.row}>
      <ActivityIndicator size="small" color={color.blue} />
      <Text style={text.small}>{message || '正在思考中...'}</Text>
    </View>
  </Bubble>
);

const styles = StyleSheet.create({ row: { gap: 8, flexDirection: 'row', alignItems: 'center' } });
