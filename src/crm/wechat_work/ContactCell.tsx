/*
 * Shows a contact's picture and name, the students linked to them, and a line on when and by whom
 * they were added. `ContactToLink` is the same row with `toLink` set, in a form that a list can
 * use directly, and drops the staff member from that last line.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { WechatWorkContact } from '../WechatWorkApi';
import { ContactFace } from './ContactFace';

interface Props {
  item: WechatWorkContact;
  /** Leaves out who has added them. */
  toLink?: boolean;
}

/** A friend in WeChat Work, whose family they are, and who has added them when. */
export function ContactCell({ item: { contact, relationships = {} }, toLink }: Props) {
  // Takes the first related staff member only; any others are not shown. The defaults cover absent
  // relationships and lists.
  const { alias, linked_students = [], relate_staffs: [first] = [] } = relationships;
  const { name, add_time } = first?.wechat_work_user ?? {};
  const day = add_time ? formatTime(add_time, 'YYYY-MM-DD') : '';
  // Without the name of that staff member the row says `已删除`, except with `toLink`, where the name
  // is not shown anyway.
  const isLost = !toLink && !name;
  // With the day `2030-01-02` and the name A this gives `2030-01-02 添加A为好友`, and with `toLink`
  // just `2030-01-02 添加`. With `toLink` and no day both parts are empty, so the line is left out.
  // A missing name never shows up in the text, as `isLost` replaces it.
  const added = [day, toLink ? day && '添加' : `添加${name}为好友`].filter(Boolean).join(' ');
  return (
    <View style={styles.row}>
      <ContactFace contact={contact} size={40} />
      <View style={styles.texts}>
        <View style={styles.first}>
          <Text style={[text.name, styles.shrinks]} numberOfLines={1}>
            {alias || contact?.name}
          </Text>
          {linked_students.length > 0 && (
            <Text style={[styles.linked, styles.shrinks]} numberOfLines={1}>
              关联「{linked_students.map(({ name }) => name).join('、')}」
            </Text>
          )}
        </View>
        {isLost ? (
          <Text style={[text.small, styles.lost]}>已删除</Text>
        ) : (
          !!added && <Text style={text.small}>{added}</Text>
        )}
      </View>
    </View>
  );
}

/** The same to pick one for a student. */
export const ContactToLink = ({ item }: { item: WechatWorkContact }) => (
  <ContactCell item={item} toLink />
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
  first: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  linked: { ...text.small, color: color.blue },
  lost: { color: color.leave },
});
