/*
 * Draws one membership as an option row with the student's name, tags, remaining lessons and
 * planned exit. `several` switches it from opening to ticking: the arrow shows only outside batch
 * mode and where there is an `onPress`. An exit of any type but "move-out" reads as "退班", and its
 * date is put in front only when a time is given.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { NameLine } from '../../common/controls/NameLine';
import { OptionRow } from '../../common/controls/OptionRow';
import { Tag } from '../../common/controls/Tag';
import type { ClassStudentRow } from '../MembershipApi';

/**
 * What `MemberRow` does not take out by name, these three included, is spread into `OptionRow`.
 */
interface Props extends ClassStudentRow {
  several: boolean;
  chosen: boolean;
  onPress?: () => void;
}

/** A member of a class, and what is left to pay its lessons with. */
export const MemberRow = ({ student, desc, exit_action, ...option }: Props) => (
  <OptionRow
    left={<Avatar size={40} uri={student.avatar_uri} />}
    right={!option.several && option.onPress && <Arrow />}
    {...option}
  >
    <NameLine name={student.name}>
      {!!student.org_name && <Tag name={student.org_name} tone="blue" />}
      {student.deleted && <Text style={text.small}>（已从机构删除）</Text>}
      {!!desc && <Text style={styles.desc}>{desc}</Text>}
    </NameLine>
    <Remain {...student} />
    {!!exit_action?.action_type && (
      <Text style={text.small}>
        {!!exit_action.action_time && `将于${formatTime(exit_action.action_time, 'YYYY-MM-DD')}`}
        {exit_action.action_type === 'move-out' ? '转班' : '退班'}
      </Text>
    )}
  </OptionRow>
);

/**
 * A terminated card takes precedence over what remains: with "剩余3课时" and `card_terminated`, only
 * "课卡已终止" is shown. A card that needs renewal keeps its text but gets the same colour, and with no
 * text nothing is drawn.
 */
const Remain = ({ card_terminated, remain_desc, need_renew }: ClassStudentRow['student']) => {
  const says = card_terminated ? '课卡已终止' : remain_desc;
  return (
    !!says && (
      <Text style={[text.small, (card_terminated || need_renew) && styles.due]}>{says}</Text>
    )
  );
};

const styles = StyleSheet.create({
  desc: { ...text.small, marginLeft: 'auto' },
  due: { color: color.absent },
});
