/*
 * Draws a student's avatar beside two lines of text: name, age, marks and tags above, and below
 * them either who follows the lead or the school and tags. Missing details are left out, so even a
 * row without a student renders.
 */
import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { WechatMark } from '../account/login/WechatMark';
import { color, icon, text } from '../app/look';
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

/**
 * What every row says of a student. The row around it is 80 high with a padding of 16, and decides
 * what a press does.
 */
export function CommonStudentView({ student = {}, studentAvatarRef }: Props) {
  const {
    name = '',
    default_mobile,
    bind_wechat,
    new_status,
    org_name,
    school,
    followed_by,
  } = student;
  const age = ageText(student);
  // Dropping empty parts avoids stray spaces: a school and two tags give "实验小学 老生 考级". With
  // nothing known the result is an empty string and the line is left out.
  const second = [school, ...(student.tags ?? [])].filter(Boolean).join(' ');
  // Made once for both branches below. The wrapper exists only when a ref is wanted, and
  // collapsable={false} keeps Android from flattening it away, which would leave no native view to
  // measure.
  const avatar = <Avatar size={40} uri={student.avatar_uri} />;

  // Strings are turned into booleans with !! before &&, because React Native fails on an empty
  // string rendered outside a Text.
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
          <View style={styles.marks}>
            {!!age && <Text style={text.small}>{age}</Text>}
            {!!default_mobile && <Phone {...icon.note} />}
            {bind_wechat && <WechatMark size={16} color={color.arrow} />}
          </View>
          {new_status === 'history' && <Tag tone="grey" title="历史" />}
          {new_status === 'suspect' && <Tag tone="grey" title="潜在" />}
          {!!org_name && <Tag tone="grey" name={org_name} />}
        </View>
        {followed_by ? (
          <Text style={styles.lead} numberOfLines={1}>
            线索由{followed_by}跟进中
          </Text>
        ) : (
          !!second && (
            <Text style={text.small} numberOfLines={1} ellipsizeMode="clip">
              {second}
            </Text>
          )
        )}
      </View>
    </View>
  );
}

/**
 * The minimum height of 48 and the outer padding of 16 above and below make up the 80 of a row. In
 * lead, the colour must follow the spread, or text.small could override it.
 */
const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  texts: { flex: 1 },
  lead: { ...text.small, color: color.leave },
  marks: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  first: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
});
