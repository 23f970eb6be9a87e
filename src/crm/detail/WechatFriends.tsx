import Building2 from 'lucide-react-native/icons/building-2';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import { drawEach } from '../../common/list/drawEach';
import type { WechatWorkContact } from '../../students/StudentApi/binding';
import { Section } from './Section';

/** Of WeChat Work; any other friend is one in WeChat. */
const OF_WORK = 2;

/** Who of the family somebody of the staff knows in WeChat. */
export const WechatFriends = ({ contacts }: { contacts: WechatWorkContact[] }) => (
  <Section title="关联企微好友">
    {drawEach(contacts, ({ contact = {}, relationships = {} }) => {
      const { name, add_time } = relationships.wechat_work_user ?? {};
      const day = add_time ? `${formatTime(add_time, 'YYYY-MM-DD')} ` : '';
      const isOfWork = contact.wechat_type === OF_WORK;
      const Badge = isOfWork ? Building2 : MessageCircle;
      return (
        <Row
          left={
            <View style={styles.face}>
              {!!contact.avatar && <Avatar size={30} uri={contact.avatar} />}
              <View style={[styles.badge, isOfWork && styles.ofWork]}>
                <Badge size={9} strokeWidth={2.5} color={color.card} />
              </View>
            </View>
          }
        >
          <Text style={[text.tab, styles.name]} numberOfLines={1}>
            {contact.name}
          </Text>
          <Text style={styles.since} numberOfLines={2}>
            {day}添加{name}为好友
          </Text>
        </Row>
      );
    })}
  </Section>
);

const styles = StyleSheet.create({
  face: { width: 30, height: 30 },
  badge: {
    position: 'absolute',
    right: -5,
    bottom: -3,
    width: 17,
    height: 17,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: color.card,
    borderRadius: 9,
    backgroundColor: color.green,
  },
  ofWork: { backgroundColor: color.blue },
  name: { flexGrow: 1, maxWidth: '50%' },
  since: { ...text.small, marginLeft: 8, flexShrink: 1, textAlign: 'right' },
});
