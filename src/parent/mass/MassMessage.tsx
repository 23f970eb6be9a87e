/*
 * Draws one mass message as a card: its range and time, whether it still waits, whom it is for,
 * its text and attachments, and who published it. It only displays the mass it is given; changing
 * it and looking at its students are left to the two callbacks. Whether the message is deleted,
 * waiting or read-only decides which parts and buttons appear.
 */
import Bell from 'lucide-react-native/icons/bell';
import Hourglass from 'lucide-react-native/icons/hourglass';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Card } from '../../common/controls/Card';
import { Tag } from '../../common/controls/Tag';
import type { WechatMass } from './WechatMass';

/**
 * Keyed by every MassRange. A new range needs an entry here, or the card has no title for it.
 */
const RANGES = { class: '班级通知', all_in_progress: '全部在读', choice_students: '小组通知' };

interface Props {
  /**
   * read_only and deleted are read from here, so the caller needn't hide the button itself.
   */
  mass: WechatMass;
  /** While it waits for its time. */
  onChange: () => void;
  /**
   * Called only for 'choice_students', the one range whose row can be pressed.
   */
  openStudents: () => void;
}

/** What parents are told, and who told them when. */
export function MassMessage({ mass, onChange, openStudents }: Props) {
  // classes falls back to an empty list because the server may leave it out, and the map below
  // needs one.
  const { range, classes = [], content, create_time, send_time, deleted } = mass;
  // Built once and placed in one of two spots: in the title line, or at the bottom when the tag
  // for a deleted message takes that spot. Without a create_time it is false and draws nothing.
  const time = !!create_time && (
    <Text style={text.caption}>{formatTime(create_time, 'MM月DD日 HH:mm:ss')}</Text>
  );
  // first_send is compared with false on purpose: when it is missing, nothing claims that the
  // message still waits. A waiting message without send_time shows 待发送 alone. The audio key holds
  // the message's id, so that recordings of different messages have different keys.
  return (
    <Card>
      <View style={styles.line}>
        <Bell {...icon.row} />
        <Text style={styles.range}>{RANGES[range]}</Text>
        {deleted ? <Tag tone="red" title="已删除" /> : time}
      </View>
      {mass.first_send === false && !deleted && (
        <View style={styles.line}>
          <Hourglass {...icon.small} color={color.amber} />
          <Text style={styles.waiting}>
            {send_time ? `待发送(${formatTime(send_time, 'YYYY年MM月DD日 HH:mm:ss')})` : '待发送'}
          </Text>
          {!mass.read_only && (
            <CustomButton hitSlop={12} hideShadowView onPress={onChange}>
              <Text style={styles.change}>{LocalizedString('修改')}</Text>
            </CustomButton>
          )}
        </View>
      )}
      {range === 'choice_students' && (
        <CustomButton style={styles.students} onPress={openStudents}>
          <Text style={styles.names} numberOfLines={1}>
            {mass.range_desc}
          </Text>
          <Arrow />
        </CustomButton>
      )}
      {range === 'class' && (
        <View style={styles.classes}>
          {classes.map(({ id, name }) => (
            <Tag key={id} tone="blue" name={name} />
          ))}
        </View>
      )}
      {!!content && (
        <Text style={styles.content} selectable>
          {content}
        </Text>
      )}
      <AttachmentsView
        style={styles.attachments}
        attachments={mass.attachments}
        playAudioKey={`wechatMassId:${mass.id}`}
      />
      <Text style={styles.by}>发布者：{mass.op_user?.name}</Text>
      {deleted && time}
    </Card>
  );
}

/**
 * flex: 1 on the range and on the waiting text fills the line, which keeps the tag, the time or
 * the button at the right edge.
 */
const styles = StyleSheet.create({
  line: { marginBottom: 12, gap: 8, flexDirection: 'row', alignItems: 'center' },
  range: { ...text.header, flex: 1 },
  waiting: { ...text.state, flex: 1, color: color.amber },
  change: { ...text.name, color: color.blue },
  students: {
    height: 44,
    marginBottom: 12,
    paddingHorizontal: 12,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  names: { ...text.small, flex: 1 },
  classes: { marginBottom: 12, gap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  content: { ...text.row, lineHeight: 26 },
  attachments: { marginTop: 12 },
  by: { ...text.caption, marginTop: 12 },
});
