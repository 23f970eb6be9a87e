import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { WechatMark } from '../account/login/WechatMark';
import { color, HAIRLINE, text } from '../app/look';
import { Text } from '../app/Text';
import { Avatar } from '../common/controls/Avatar';
import { Tag } from '../common/controls/Tag';
import { ageText } from './ageText';
import type { Student } from './Student';

interface Props {
  student?: Partial<Student>;
  /** Gets the avatar's view, from which a ball flies to a selection. */
  studentAvatarRef?: (view: ViewInstance | null) => void;
}

/** The one student row of the app. Whoever shows it decides what a press does. */
export function CommonStudentView({ student = {}, studentAvatarRef }: Props) {
  const { name = '', default_mobile, bind_wechat, new_status, org_name, school } = student;
  const age = ageText(student);
  const second = [school, ...(student.tags ?? [])].filter(Boolean).join(' ');
  const avatar = <Avatar size={40} uri={student.avatar_uri} />;

  return (
    <View style={styles.row}>
      {studentAvatarRef ? (
        <View ref={studentAvatarRef} collapsable={false}>
          {avatar}
        </View>
      ) : (
        avatar
      )}
      <View style={styles.texts}>
        <View style={styles.first}>
          <Text style={text.name} numberOfLines={1}>
            {name.replaceAll('\n', ' ')}
          </Text>
          {!!age && <Text style={styles.age}>{age}</Text>}
          {!!default_mobile && <Phone size={14} strokeWidth={2.2} color={color.blue} />}
          {bind_wechat && <WechatMark size={16} color={color.wechat} />}
          {new_status === 'history' && <Text style={styles.history}>历史</Text>}
          {new_status === 'suspect' && <Text style={styles.suspect}>潜在</Text>}
          {!!org_name && <Tag tone="blue" title={org_name} />}
        </View>
        {!!second && (
          <Text style={text.small} numberOfLines={1} ellipsizeMode="clip">
            {second}
          </Text>
        )}
      </View>
    </View>
  );
}

const pill = {
  ...text.caption,
  paddingHorizontal: 6,
  borderWidth: HAIRLINE,
  borderRadius: 9,
} as const;

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexShrink: 1,
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  texts: { flex: 1 },
  first: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  age: { ...text.small, color: color.amber },
  history: { ...pill, borderColor: color.arrow },
  suspect: { ...pill, color: color.amber, borderColor: color.amber, opacity: 0.6 },
});
