import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '../../common/controls/Card';
import { RetryMore } from '../../common/list/RetryMore';
import type { Part } from './parts';

interface Props<Data> {
  title: string;
  part?: Part<Data>;
  /** Asks anew: `reload` of the analysis. */
  retry: () => void;
  /** At the right of the title. */
  right?: (data: Data) => ReactNode;
  /** Opens more about it, once it is there. */
  onPress?: () => void;
  children: (data: Data) => ReactNode;
}

/** A card with what one request tells. When it has failed there is no figure, but a retry. */
export const PartCard = <Data,>({ title, part, retry, right, onPress, children }: Props<Data>) => (
  <Card
    title={title}
    right={part?.data && right?.(part.data)}
    onPress={part?.error ? undefined : onPress}
  >
    {part?.data && children(part.data)}
    {part?.error && <RetryMore onPress={() => retry()} />}
    {!part?.data && !part?.error && <View style={styles.coming} />}
  </Card>
);

const styles = StyleSheet.create({ coming: { height: 58 } }); // a figure with its caption
