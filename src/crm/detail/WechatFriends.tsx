import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Row } from '../../common/controls/Row';
import { drawEach } from '../../common/list/drawEach';
import type { WechatWorkContact } from '../WechatWorkApi';
import { ContactFace } from '../wechat_work/ContactFace';
import { Section } from './Section';

/** Who of the family somebody of the staff knows in WeChat. */
export const WechatFriends = ({ contacts }: { contacts: WechatWorkContact[] }) => (
  <Section title="关联企微好友">
    {drawEach(contacts, ({ contact = {}, relationships = {} }) => {
      const { name, add_time } = relationships.wechat_work_user ?? {};
      const day = add_time ? `${formatTime(add_time, 'YYYY-MM-DD')} ` : '';
      return (
        <Row left={<ContactFace contact={contact} size={30} />}>
          <Text style={[text.tab, styles.name]} numberOfLines={1}>
            {relationships.alias || contact.name}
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
  name: { maxWidth: '50%' },
  since: { ...text.small, marginLeft: 8, flexGrow: 1, flexShrink: 1, textAlign: 'right' },
});
