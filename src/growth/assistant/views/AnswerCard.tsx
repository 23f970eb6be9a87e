import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Button } from '../../../common/controls/Button';

interface Props {
  title?: string;
  description?: string;
  /** Between the title and the rows: a search. */
  above?: ReactNode;
  /** Rows. From this height on they scroll. */
  highest?: number;
  children?: ReactNode;
  /** Over the button: what has been chosen. */
  below?: ReactNode;
  /** Left out, there is nothing to send yet. */
  onPress?: () => void;
  submit?: string;
  disabled?: boolean;
}

/** A question of the agent's, with rows to answer it by. */
export const AnswerCard = ({ title, description, above, children, below, ...props }: Props) => (
  <View style={layout.card}>
    {(!!title || !!description) && (
      <View style={styles.head}>
        {!!title && <Text style={text.name}>{title}</Text>}
        {!!description && <Text style={text.small}>{description}</Text>}
      </View>
    )}
    {above}
    <ScrollView
      style={{ maxHeight: props.highest, flexGrow: 0 }}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
    >
      {children}
    </ScrollView>
    {below}
    {props.onPress ? (
      <View style={styles.button}>
        <Button title={props.submit || '确定'} disabled={props.disabled} onPress={props.onPress} />
      </View>
    ) : (
      <View style={styles.end} />
    )}
  </View>
);

const styles = StyleSheet.create({
  head: { paddingHorizontal: space.inside, paddingTop: 16, paddingBottom: 8, gap: 4 },
  button: { paddingHorizontal: space.inside, paddingTop: 12, paddingBottom: 16 },
  end: { height: 8 },
});
