/*
 * Draws the top of a lead's page: name, follower, avatar, the reason if the lead was abandoned,
 * and the tags. What may be changed depends on view_config, and each permitted change is handed
 * back through a callback, so nothing is edited or kept here.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ActionChip } from '../../common/controls/ActionChip';
import { Avatar } from '../../common/controls/Avatar';
import { NameLine } from '../../common/controls/NameLine';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import type { LeadsDetailInfo } from '../LeadsDetailInfo';

interface Props {
  detail: LeadsDetailInfo;
  changeIntention: () => void;
  editTags: () => void;
}

/** Who the lead is, and how the talks with them stand. */
export function LeadsHeader({ detail, changeIntention, editTags }: Props) {
  // Without view_config no right is granted: the header shows neither the intention chip nor the
  // button for tags.
  const { leads, view_config = {} } = detail;
  // The empty default keeps the word undefined out of the chip's title: a lead graded B reads
  // 意向度B, one without a grade just 意向度.
  const { student, salesman, intention = '', last_terminal_time } = leads;
  // The large avatar needs both the stored key and the address, so an address that comes without a
  // key shows no picture. In Tags, edit is written after the spread student, so it would win over
  // a field of the same name.
  return (
    <View>
      <View style={styles.top}>
        <View style={styles.who}>
          <NameLine whole name={student.name} look={text.ownName}>
            {view_config.can_change_intention && (
              <ActionChip title={`意向度${intention}`} onPress={changeIntention} />
            )}
          </NameLine>
          {salesman && (
            <View style={styles.line}>
              <Text style={styles.label}>跟进人:</Text>
              {!!salesman.avatar_uri && (
                <StudentAvatarView style={styles.face} uri={salesman.avatar_uri} />
              )}
              <Text style={[text.body, styles.salesman]} numberOfLines={1}>
                {salesman.name}
              </Text>
            </View>
          )}
        </View>
        {!!student.avatar && !!student.avatar_uri && <Avatar size={60} uri={student.avatar_uri} />}
      </View>
      {leads.status === 'abandoned' && (
        <View style={styles.end}>
          <Text style={styles.reason}>废弃原因: {leads.abandoned_reason}</Text>
          {!!last_terminal_time && (
            <Text style={styles.reason}>
              废弃时间: {formatTime(last_terminal_time, 'YYYY-MM-DD HH:mm:ss')}
            </Text>
          )}
        </View>
      )}
      <Tags {...student} edit={view_config.can_edit_tags ? editTags : undefined} />
    </View>
  );
}

interface TagsProps {
  tags?: string[];
  /**
   * Left out, the tags are only shown and can't be changed.
   */
  edit?: () => void;
}
function Tags({ tags = [], edit }: TagsProps) {
  // With the right to edit, the row stays even without tags, since the add button lives in it.
  // Otherwise an empty row would still leave its margin of 14.
  if (!edit && !tags.length) return null;
  // Each tag is its own key, so the list must not hold the same tag twice.
  return (
    <View style={styles.tags}>
      {edit && (
        <CustomButton style={[styles.tag, styles.add]} hitSlop={10} onPress={edit}>
          <Text style={text.tag}>+ 标签</Text>
        </CustomButton>
      )}
      {tags.map((tag) => (
        <View key={tag} style={styles.tag}>
          <Text style={styles.tagName} numberOfLines={1}>
            {tag}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * A tag is at most as wide as its row, so a long one is cut to one line instead of running out of
 * the card. The add style comes after tag in the array and overrides its padding and border; its
 * radius of 12 is half the height of 24, which rounds the ends fully.
 */
const styles = StyleSheet.create({
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  who: { flex: 1, gap: 4 },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  label: { ...text.body, color: color.mute },
  face: { width: 20, height: 20, borderRadius: 10 },
  salesman: { flexShrink: 1 },
  end: {
    marginTop: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: radius.picture,
    backgroundColor: color.absentTint,
  },
  reason: { ...text.small, lineHeight: 20, color: color.absent },
  tags: { marginTop: 14, gap: 6, flexDirection: 'row', flexWrap: 'wrap' },
  tag: {
    height: 24,
    maxWidth: '100%',
    paddingHorizontal: 8,
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: color.arrow,
    borderRadius: radius.picture,
  },
  tagName: { ...text.caption, color: color.ink2 },
  add: { paddingHorizontal: 10, borderWidth: 1, borderColor: color.edge, borderRadius: 12 },
});
