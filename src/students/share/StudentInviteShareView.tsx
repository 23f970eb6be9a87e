import { Image, StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Avatar } from '../../common/controls/Avatar';
import { outOfSight, useCapture } from '../../common/share/useCapture';
import type { Student } from '../Student';

interface Props extends Closable<string> {
  student?: Partial<Student>;
  /** The code that binds a parent, as the Base64 text of a JPEG. */
  qrCode: string;
}

/**
 * The poster with which parents bind a student in WeChat. It is opened like a modal, but drawn out of
 * sight; it answers with its picture, or with nothing after telling why.
 */
export function StudentInviteShareView({ student = {}, qrCode, close }: Props) {
  const { ref, capture } = useCapture();
  const fail = () => {
    toast('获取二维码错误');
    close();
  };
  return (
    <View ref={ref} style={styles.poster} collapsable={false}>
      <Text style={styles.title}>微信绑定学员</Text>
      <View style={styles.paper}>
        <View style={styles.student}>
          <Text style={styles.label}>学员</Text>
          <Avatar size={30} uri={student.avatar_uri} />
          <Text style={[text.row, styles.name]} numberOfLines={1}>
            {student.name}
          </Text>
        </View>
        <Text style={styles.hint}>绑定后可查看课表、学员上课情况、接收微信通知等</Text>
        <Image
          style={styles.code}
          source={{ uri: `data:image/jpeg;base64,${qrCode}` }}
          onLoad={() => capture().then(close, fail)}
          onError={fail}
        />
        <Text style={styles.tip}>请扫描上方二维码完成绑定</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  poster: { ...outOfSight, padding: 20, gap: 13, backgroundColor: color.blue },
  title: { ...text.title, color: color.card, textAlign: 'center' },
  paper: {
    paddingTop: 30,
    paddingHorizontal: 40,
    paddingBottom: 35,
    borderRadius: 6,
    alignItems: 'center',
    backgroundColor: color.card,
  },
  student: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  label: { ...text.body, color: color.ink2, marginRight: 25 },
  name: { flex: 1, marginLeft: 8 },
  hint: { ...text.body, marginTop: 18, textAlign: 'center' },
  code: { width: 200, height: 200, marginTop: 45 },
  tip: { ...text.small, marginTop: 25 },
});
