import { ActivityIndicator, StyleSheet } from 'react-native';
import { color } from '../../app/look';
import { ListBottom } from './ListBottom';
import { RetryMore } from './RetryMore';

export interface Growing {
  /** How the next page is asked for; nothing once the list has ended. */
  next?: unknown;
  moreFailed?: boolean;
  more?: () => void;
}

/** Under the rows of a list that grows page by page. */
export function MoreRows({ next, moreFailed, more }: Growing) {
  if (moreFailed && more) return <RetryMore onPress={more} />;
  return next ? <ActivityIndicator color={color.blue} style={styles.spinner} /> : <ListBottom />;
}

const styles = StyleSheet.create({ spinner: { height: 56 } });
