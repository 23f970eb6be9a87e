/*
 * Draws the card at the top of a contact's page: face, name and tags. The upper row turns into a
 * button to the alias form only when the loaded detail grants that right, and the pencil follows
 * the same flag, so mark and press can't disagree. It keeps no state of its own: a changed alias
 * shows once the parent hands in a newly loaded detail.
 */
import { useNavigation } from '@react-navigation/native';
import Pencil from 'lucide-react-native/icons/pencil';
import { StyleSheet, View } from 'react-native';
import { color, icon, radius, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { MaybeButton } from '../../common/controls/MaybeButton';
import type { WechatWorkContactDetailInfo } from '../WechatWorkApi';
import { ContactFace } from './ContactFace';

/** Who a friend in WeChat Work is. What the org calls them can be changed. */
export function ContactHeader({ detail }: { detail: WechatWorkContactDetailInfo }) {
  const navigation = useNavigation();
  // The defaults stand in for fields that are undefined, not for null. With relationships left
  // out, alias is undefined, tags is empty and nothing can be edited.
  const { contact = {}, relationships: { alias, tags = [], view_config } = {} } = detail;
  const { name, external_userid = '' } = contact;
  // A missing view_config counts as no right to edit.
  const canEdit = !!view_config?.can_edit_alias;
  const edit = () =>
    jumpPage(navigation, 'wechat_work_edit_alias', { alias, name, external_userid });
  // With alias 思远外婆 and name 云淡风轻, the first is the large line and the second follows as 昵称. An
  // alias that is empty or equal to the name leaves a single line.
  return (
    <Card>
      <MaybeButton style={styles.who} hideShadowView onPress={canEdit ? edit : undefined}>
        <ContactFace contact={contact} size={60} />
        <View style={styles.names}>
          <View style={styles.line}>
            <Text style={styles.name}>{alias || name}</Text>
            {canEdit && <Pencil {...icon.note} />}
          </View>
          {!!alias && alias !== name && <Text style={text.small}>昵称: {name}</Text>}
        </View>
      </MaybeButton>
      {tags.length > 0 && (
        <View style={styles.tags}>
          {tags.map((tag) => (
            <Text key={tag} style={styles.tag}>
              {tag}
            </Text>
          ))}
        </View>
      )}
    </Card>
  );
}

/**
 * flexShrink lets a long name give way to the pencil, and maxWidth keeps a long tag inside the
 * card while the others wrap.
 */
const styles = StyleSheet.create({
  who: { gap: 16, flexDirection: 'row', alignItems: 'center' },
  names: { flex: 1, gap: 2 },
  line: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.title, flexShrink: 1 },
  tags: { marginTop: 14, gap: 6, flexDirection: 'row', flexWrap: 'wrap' },
  tag: {
    ...text.caption,
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 4,
    color: color.ink2,
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
});
