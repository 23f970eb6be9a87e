/*
 * Lists the WeChat contacts tied to a lead's family, one row each: face and name at the left, and
 * at the right since when and by which member of staff the contact was added.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Phrases } from '../../common/controls/Phrases';
import { Row } from '../../common/controls/Row';
import { drawEach } from '../../common/list/drawEach';
import type { WechatWorkContact } from '../WechatWorkApi';
import { ContactFace } from '../wechat_work/ContactFace';
import { Section } from './Section';

/** Who of the family somebody of the staff knows in WeChat. */
export const WechatFriends = ({ contacts }: { contacts: WechatWorkContact[] }) => (
  <Section title="关联企微好友">
    {drawEach(contacts, ({ contact = {}, relationships = {} }) => {
      // Each part of a contact may be missing. An alias goes before the contact's own name, and an
      // empty one gives way to it. Without `add_time` there is no date, and without a `name` the
      // phrase is just 添加为好友.
      const { name, add_time } = relationships.wechat_work_user ?? {};
      return (
        <Row left={<ContactFace contact={contact} size={30} />}>
          <Text style={[text.tab, styles.name]} numberOfLines={1}>
            {relationships.alias || contact.name}
          </Text>
          <View style={styles.since}>
            <Phrases
              toRight
              of={[!!add_time && formatTime(add_time, 'YYYY-MM-DD'), `添加${name ?? ''}为好友`]}
            />
          </View>
        </Row>
      );
    })}
  </Section>
);

const styles = StyleSheet.create({
  name: { maxWidth: '50%' },
  since: { flex: 1, marginLeft: 8, paddingVertical: 8 },
});
