/*
 * Draws the card at the top of a student's page: picture, name, state, school and age, then tags,
 * note and ways of contact. Each of the lower rows appears just when it has something to show.
 * Nearly everything that can be tapped leads to the student's information page through one shared
 * handler, while the picture opens in a viewer and the face entry goes to its upload page. It
 * keeps no state and draws purely from the detail passed in.
 */
import { useNavigation } from '@react-navigation/native';
import type { LucideIcon } from 'lucide-react-native';
import Mars from 'lucide-react-native/icons/mars';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageSquare from 'lucide-react-native/icons/message-square';
import ScanFace from 'lucide-react-native/icons/scan-face';
import Venus from 'lucide-react-native/icons/venus';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { preAttachment } from '../../common/attachments/preAttachment';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { FoldedText } from '../../common/controls/FoldedText';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { NameLine } from '../../common/controls/NameLine';
import { Phrases } from '../../common/controls/Phrases';
import { isPicture } from '../../common/controls/StudentAvatarView';
import { Tag } from '../../common/controls/Tag';
import { ageText } from '../ageText';
import type { StudentDetailInfo } from '../StudentDetailInfo';

/**
 * The keys are the values of new_status. A student without one is shown as in_progress, thus 在读.
 */
const STATES = { history: '历史', suspect: '潜在', in_progress: '在读' };

/** Who the student is, and who can be reached. */
export function StudentHeader({
  student,
  wechat_subscribers = [],
  wechat_work_contacts = [],
  face_info,
}: StudentDetailInfo) {
  const navigation = useNavigation();
  const { vcIdentifier } = useAppWindow();
  // The picture's address falls back to an empty text so that isPicture and Avatar both get a
  // string.
  const { id: student_id, name, avatar_uri: url = '', sex, school, grade, note } = student;
  // The ready-made text wins. Because of the || an empty age_desc also falls through to ageText,
  // which works from the student record.
  const age = student.age_desc || ageText(student);
  // Shared by the name row and both chat contacts, so these all land on the same page.
  const openInformation = () => jumpPage(navigation, 'student_information', { student_id });
  // A capital letter is needed for JSX to take the variable as a component. Anything but 男 selects
  // Venus, yet the badge is drawn just when sex is filled in, so a blank one shows no symbol.
  const Sex = sex === '男' ? Mars : Venus;

  // The picture can be tapped just when isPicture accepts its address. The note is used as the key
  // of FoldedText, so a changed note mounts it afresh and does not inherit the state of the old
  // one. The contact row checks its three sources before it is drawn, since contacts with a count
  // of 0 vanish and would leave an empty row with its margin.
  return (
    <Card>
      <View style={styles.top}>
        <MaybeButton
          hideShadowView
          accessibilityLabel="头像"
          onPress={
            isPicture(url)
              ? () => preAttachment(vcIdentifier, 'image', [{ type: 'image', url }])
              : undefined
          }
        >
          <Avatar size={60} uri={url} />
          {!!sex && (
            <View style={styles.sex}>
              <Sex size={12} strokeWidth={2} color={color.ink2} />
            </View>
          )}
        </MaybeButton>
        <CustomButton style={styles.info} hideShadowView onPress={openInformation}>
          <NameLine name={name} look={text.title}>
            <Tag tone="grey" title={STATES[student.new_status ?? 'in_progress']} />
          </NameLine>
          <View style={styles.more}>
            <View style={styles.texts}>
              <Phrases of={[school, grade, age]} />
            </View>
            <Text style={text.small}>{LocalizedString('详细资料')}</Text>
            <Arrow />
          </View>
        </CustomButton>
      </View>
      {!!student.tags?.length && (
        <View style={styles.tags}>
          {student.tags.map((tag) => (
            <Tag key={tag} tone="grey" name={tag} />
          ))}
        </View>
      )}
      {!!note && (
        <View style={styles.note}>
          <FoldedText key={note} text={note} maxLines={3} />
        </View>
      )}
      {(wechat_subscribers.length > 0 || wechat_work_contacts.length > 0 || !!face_info) && (
        <View style={styles.tags}>
          <Contact
            icon={MessageCircle}
            ink={color.green}
            label="微信"
            count={wechat_subscribers.length}
            onPress={openInformation}
          />
          <Contact
            icon={MessageSquare}
            ink={color.blue}
            label="企业微信"
            count={wechat_work_contacts.length}
            onPress={openInformation}
          />
          {!!face_info && (
            <Contact
              icon={ScanFace}
              label="人脸库"
              onPress={() =>
                jumpPage(navigation, 'upload_face_photo', { student_id, student_name: name })
              }
            />
          )}
        </View>
      )}
    </Card>
  );
}

interface ContactProps {
  icon: LucideIcon;
  /**
   * Without a colour of its own the symbol takes the normal ink, as the face entry does.
   */
  ink?: string;
  label: string;
  /**
   * Left out, the contact shows without a number; 0 hides it; 3 shows the symbol followed by 3.
   */
  count?: number;
  onPress: () => void;
}
/**
 * The test is against 0 and not for truth, because a missing count must still draw the button. The
 * number inside is tested for truth, so that a missing count prints nothing. With a height of 30
 * and a hitSlop of 7 above and below, the area that takes a tap is 44 high.
 */
const Contact = ({ icon: Icon, ink = color.ink, label, count, onPress }: ContactProps) =>
  count !== 0 && (
    <CustomButton
      style={styles.contact}
      hitSlop={7}
      accessibilityLabel={LocalizedString(label)}
      onPress={onPress}
    >
      <Icon {...icon.arrow} color={ink} />
      {!!count && <Text style={text.amount}>{count}</Text>}
    </CustomButton>
  );

/**
 * The sex badge is a circle, 20 wide with a radius of 10, and its negative offsets let it hang 2
 * over the corner of the picture. The tags style serves both the tags and the contact row, so a
 * change to it moves both.
 */
const styles = StyleSheet.create({
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  sex: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  info: { flex: 1 },
  more: { gap: 4, flexDirection: 'row' },
  texts: { flex: 1 },
  tags: { gap: 8, marginTop: 12, flexDirection: 'row', flexWrap: 'wrap' },
  note: { marginTop: 12 },
  contact: {
    height: 30,
    paddingHorizontal: 12,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: color.bg,
  },
});
