/*
 * Puts a question with two buttons and sends the answer as confirm_result, true or false. Nothing
 * is done here: a yes takes the agent's action_data back with it, a no leaves it out.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Button } from '../../../common/controls/Button';
import { Card } from '../../../common/controls/Card';
import type { ViewProps } from '../DynamicRenderer';

/**
 * Title colours by kind of question. "danger" also turns the yes button into a delete button.
 */
const INKS = { info: color.ink, warning: color.amber, danger: color.red };

/** Asks before something is done. */
export function ConfirmAction({ content, onAction }: ViewProps<'confirm'>) {
  const { title, message, type = 'info', action_data } = content;
  // Shared by both buttons. Without "as const" the two types would widen to string and no longer
  // fit what onAction takes.
  const answer = { type: 'confirm', component_type: 'confirm' } as const;
  return (
    <Card>
      {!!title && <Text style={[text.name, { color: INKS[type] }]}>{title}</Text>}
      {!!message && <Text style={[text.tab, styles.message]}>{message}</Text>}
      <View style={styles.buttons}>
        <View style={styles.button}>
          <Button
            kind="quiet"
            title={content.cancel_text || '取消'}
            onPress={() => onAction({ ...answer, confirm_result: false })}
          />
        </View>
        <View style={styles.button}>
          <Button
            kind={type === 'danger' ? 'delete' : 'primary'}
            title={content.confirm_text || '确定'}
            onPress={() => onAction({ ...answer, confirm_result: true, action_data })}
          />
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  message: { marginTop: 4 },
  buttons: { marginTop: 16, gap: 8, flexDirection: 'row' },
  button: { flex: 1 },
});
