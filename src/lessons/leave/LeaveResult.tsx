/*
 * Shows the decision on a request as a banner: blue with a check when agreed, grey with a cross
 * otherwise. The name of whoever decided is added once it is known, and a retry is offered as long
 * as the time of the reply is missing.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import { StyleSheet, View } from 'react-native';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import type { LeaveRequest } from '../LeaveRequest';

interface Props {
  request: LeaveRequest;
  /** Asks again who has decided, when that didn't come. */
  onRetry: () => void;
}

/** What was decided about a request for leave, and by whom. */
export function LeaveResult({ request, onRetry }: Props) {
  const { result, refuse_reason, op_user, reply_time } = request;
  // Whatever isn't agreed reads as refused, a waiting request too, so the caller must draw this
  // only after a decision.
  const isAgreed = result === 'agreed';
  const Icon = isAgreed ? CircleCheck : CircleX;
  const ink = isAgreed ? color.blue : color.ink2;
  // With the reason "A" a refusal reads "请假已拒绝 | A"; an empty or missing reason is filtered out
  // together with its bar.
  return (
    <View style={[layout.card, styles.banner, isAgreed && styles.agreed]}>
      <Icon {...icon.row} color={ink} />
      <View style={styles.texts}>
        <Text style={[text.name, { color: ink }]}>
          {[isAgreed ? '请假已同意' : '请假已拒绝', refuse_reason].filter(Boolean).join(' | ')}
        </Text>
        {!!op_user && <Text style={text.small}>处理人 {op_user.name}</Text>}
      </View>
      {!reply_time && <ActionChip quiet title="重试" onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    paddingVertical: 12,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.ring,
  },
  agreed: { backgroundColor: color.blueTint },
  texts: { flex: 1 },
});
