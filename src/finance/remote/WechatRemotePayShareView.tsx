/*
 * Fills the shared payment poster with the facts of one order: who the student is and what is paid
 * for. PaymentPoster puts these lines in its layout with a code; without a code it shows the hint
 * given here instead.
 */
import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Avatar } from '../../common/controls/Avatar';
import type { RemotePayment } from '../../orders/StudentOrderApi';
import { PaymentPoster, PosterLine, SubjectLine } from './PaymentPoster';

interface Props extends Closable<string> {
  result: RemotePayment;
  fen: number;
  qrCode?: string;
}

/** What the payer of an order is sent. */
export function WechatRemotePayShareView({ result, ...poster }: Props) {
  // Both the name and the avatar must be there for the student line; with one of them missing the
  // whole line is dropped.
  const { student_name, student_avatar_uri } = result.shareWechatWork ?? {};
  return (
    <PaymentPoster title="课程费用待支付" hint="请在有效期内完成付款" {...poster}>
      {!!student_name && !!student_avatar_uri && (
        <PosterLine name="学员">
          <Avatar size={30} uri={student_avatar_uri} />
          <Text style={styles.student} numberOfLines={1}>
            {student_name}
          </Text>
        </PosterLine>
      )}
      <SubjectLine subject={result.student_order?.subject} />
    </PaymentPoster>
  );
}

const styles = StyleSheet.create({ student: { ...text.name, flex: 1 } });
