import { Component, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { writeLog } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';

interface Props {
  /** The row's record: another one is tried anew. */
  item: unknown;
  children: ReactNode;
}

/** A row that can't be drawn says so, and leaves the others alone. */
export class RowGuard extends Component<Props, { item: unknown; isBroken: boolean }> {
  override state = { item: this.props.item, isBroken: false };
  static getDerivedStateFromError = () => ({ isBroken: true });
  static getDerivedStateFromProps = ({ item }: Props, state: { item: unknown }) =>
    item === state.item ? null : { item, isBroken: false };

  override componentDidCatch(error: unknown) {
    writeLog('row_error', `${error}`);
  }

  override render() {
    return this.state.isBroken ? <Text style={styles.place}>无法显示</Text> : this.props.children;
  }
}

/** Has a row drawn inside its guard. */
export const Drawn = ({ by }: { by: () => ReactNode }) => by();

const styles = StyleSheet.create({
  place: { ...text.caption, lineHeight: 44, textAlign: 'center' },
});
