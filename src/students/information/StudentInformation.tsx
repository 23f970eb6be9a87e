/*
 * Loads a student's profile and shows it as a stack of cards, with ways to change it for those who
 * may. Menus for numbers and followers come from one hook, which gets the reload so that the page
 * can catch up after a change. Editing the record or the tags asks for the latest profile first
 * and passes it to the next page, while the alias page gets just the id. What is still empty has
 * no card and is offered as a link at the bottom instead.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { getLocalUserId } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Tag } from '../../common/controls/Tag';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { WechatWorkContact } from '../../crm/WechatWorkApi';
import { useEditRecord } from '../form/useEditRecord';
import type { Student } from '../Student';
import { getStudentsProfile } from '../StudentApi/record';
import { useInviteParents } from '../share/useInviteParents';
import { Follower } from './Follower';
import { useInformationActions } from './useInformationActions';

/** All that is recorded of a student, and who follows them. */
export default function StudentInformation({ student_id = 0 }: { student_id?: number }) {
  const navigation = useNavigation();
  // The text tells parents that the code binds this one student only, so it must not be passed
  // round.
  const invite = useInviteParents(
    '绑定后，学员即可接受微信通知。此二维码只能用于绑定当前学员，不要群发给其他家长',
  );
  // refreshing and pull are split off for the scroll view, which handles pulling down; the rest
  // goes to Loaded as it is.
  const { refreshing, pull, ...profile } = useLoad((loading) =>
    getStudentsProfile({ student_id }, loading),
  );
  // The page calls openMobile with the default number only if the record may be changed; otherwise
  // it passes undefined.
  const { openMobile, openSubscriber, openContact } = useInformationActions(
    student_id,
    profile.reload,
  );
  // False until the profile is there, so no way to change anything shows while it loads. The edit
  // button needs show_edit from the view_config on top of this.
  const canChange = !!profile.data && !profile.data.read_only;
  // Gets the function and not the data on screen, so the form is filled from what latest gives at
  // the moment of the tap.
  const edit = useEditRecord(profile.latest);
  async function editTags() {
    // Without an answer the destructuring falls back to an empty object, student is undefined and
    // no page opens.
    const { student } = (await profile.latest()) ?? {};
    // A student without tags hands over an empty list, so the next page gets an array either way.
    if (student)
      jumpPage(navigation, 'add_edit_tags', { student_id, student_tags: student.tags ?? [] });
  }

  return (
    <Page
      right={
        canChange &&
        profile.data?.view_config?.show_edit && <HeaderButton title="编辑" onPress={edit} />
      }
    >
      <Loaded {...profile}>
        {({ student = {} as Student, student_info_list = [], relationships = {}, ...more }) => {
          // The lists default to empty, so the length checks below hold for a profile that leaves
          // them out, and the sections simply do not appear.
          const { mobiles = [], aliases = [], tags = [], name: student_name } = student;
          // A subscriber without a bind_student_agent_id is still listed, but gets no menu, since
          // there is no id to act on. Contacts are opened as whole objects and need no such check.
          const { wechat_subscribers = [], wechat_work_contacts: contacts = [] } = relationships;
          const editAliases = () => jumpPage(navigation, 'edit_student_alias', { student_id });
          // Used in two places that exclude each other: the head of the contacts card when there
          // are contacts, and the links at the bottom when there are none. The stored user id is
          // turned into a number for the page it opens.
          const link = () =>
            jumpPage(navigation, 'wechat_work_contact', {
              is_relation: true,
              student_id,
              student_name,
              user_id: Number(getLocalUserId()),
            });
          // Undefined if no face is registered. The card, shown only where the org's view_config
          // has face recognition, then invites the user to take one instead of giving the day.
          const faceTime = more.face_info?.update_time;
          // Aliases, tags and contacts follow one pattern: with content they get a card with its
          // link in the head, without it just a link at the bottom, so the same action is not
          // offered twice. Numbers are left out of the basic facts because they have rows of their
          // own above, and facts without a value are skipped. The invitation depends on
          // bind_wechat in the same way, but inside its card it is also withheld when the student
          // has an org_name.
          return (
            <Scroll refreshing={refreshing} pull={pull}>
              {mobiles.length > 0 && (
                <Rows>
                  <Text style={styles.title}>{LocalizedString('手机号')}</Text>
                  {mobiles.map(({ mobile, relation }, place) => (
                    <ListRow
                      // biome-ignore lint/suspicious/noArrayIndexKey: a number can be there twice
                      key={place}
                      title={relation || '手机号'}
                      value={mobile}
                      right={mobile === student.default_mobile && <Tag tone="blue" title="默认" />}
                      hideArrow
                      onPress={() =>
                        openMobile(mobile, canChange ? student.default_mobile : undefined)
                      }
                    />
                  ))}
                </Rows>
              )}
              {student_info_list.length > 0 && (
                <Card title="基本信息">
                  <View style={styles.facts}>
                    {student_info_list
                      .filter(({ refer_key, value }) => refer_key !== 'mobiles' && value)
                      .map(({ refer_key, title, value }) => (
                        <View key={refer_key} style={styles.fact}>
                          <Text style={styles.label}>{LocalizedString(title)}</Text>
                          <Text style={[text.body, styles.value]}>{value}</Text>
                        </View>
                      ))}
                  </View>
                </Card>
              )}
              {more.view_config?.have_face_recognition && (
                <Card
                  title="人脸库"
                  onPress={() =>
                    jumpPage(navigation, 'upload_face_photo', { student_id, student_name })
                  }
                >
                  <Text style={text.small}>
                    {faceTime
                      ? `于${formatTime(faceTime, 'YYYY年MM月DD日')}注册`
                      : '暂未采集此学员人脸，点击前往采集'}
                  </Text>
                </Card>
              )}
              {student.bind_wechat && (
                <Card
                  title="关联微信"
                  right={
                    canChange &&
                    !student.org_name && (
                      <Link title="邀请家长绑定" onPress={() => invite(student)} />
                    )
                  }
                >
                  {wechat_subscribers.map(({ nickname, headimgurl, ...one }, place) => (
                    <Follower
                      key={one.bind_student_agent_id ?? place}
                      name={nickname || `未知${one.bind_student_agentid ?? ''}`}
                      avatar_uri={headimgurl}
                      onMore={
                        canChange && one.bind_student_agent_id
                          ? () => openSubscriber(one.bind_student_agent_id as number)
                          : undefined
                      }
                    />
                  ))}
                </Card>
              )}
              {contacts.length > 0 && (
                <Card
                  title="关联企业微信"
                  right={canChange && <Link title="关联企微好友" onPress={link} />}
                >
                  {contacts.map((one, place) => (
                    <Follower
                      key={one.contact?.external_userid ?? place}
                      name={one.relationships?.alias || one.contact?.name || ''}
                      avatar_uri={one.contact?.avatar}
                      note={addedText(one)}
                      onMore={canChange ? () => openContact(one) : undefined}
                    />
                  ))}
                </Card>
              )}
              {aliases.length > 0 && (
                <Card title="别名" right={canChange && <Link title="修改" onPress={editAliases} />}>
                  <Text style={text.body}>{aliases.join('  ')}</Text>
                </Card>
              )}
              {tags.length > 0 && (
                <Card title="标签" right={canChange && <Link title="修改" onPress={editTags} />}>
                  <View style={styles.tags}>
                    {tags.map((tag) => (
                      <Tag key={tag} tone="blue" name={tag} />
                    ))}
                  </View>
                </Card>
              )}
              {canChange && (
                <View style={styles.links}>
                  {!student.bind_wechat && (
                    <Link title="邀请绑定微信" onPress={() => invite(student)} />
                  )}
                  {!aliases.length && <Link title="添加别名" onPress={editAliases} />}
                  {!tags.length && <Link title="添加标签" onPress={editTags} />}
                  {!contacts.length && <Link title="关联企微好友" onPress={link} />}
                </View>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * The nested defaults let a contact without relationships, or without the staff member who added
 * them, through without an error. With neither time nor name, 添加为好友 is all that is left.
 */
function addedText({ relationships: { wechat_work_user: by = {} } = {} }: WechatWorkContact) {
  // The space belongs to the day, so a missing time leaves no gap at the front.
  const day = by.add_time ? `${formatTime(by.add_time, 'YYYY-MM-DD')} ` : '';
  return `${day}添加${by.name ?? ''}为好友`;
}

/**
 * A plain text that can be pressed, small enough for the head of a card. Its title is localized
 * here, so callers pass the raw string.
 */
const Link = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Text style={styles.link} onPress={onPress}>
    {LocalizedString(title)}
  </Text>
);

/**
 * A link is padded by 10 above and below but pulled in by 8, so it adds only 2 on each side to the
 * layout while the area that can be pressed stays large. The labels of the facts share a fixed
 * width of 108, which lines the values up, and each value wraps within the rest of its row.
 */
const styles = StyleSheet.create({
  title: { ...text.name, paddingTop: 16, paddingHorizontal: space.inside },
  facts: { gap: 8 },
  fact: { flexDirection: 'row' },
  label: { ...text.body, width: 108, color: color.ink2 },
  value: { flex: 1 },
  tags: { gap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  links: { gap: 4, alignItems: 'center', paddingVertical: 8 },
  link: { ...text.body, paddingVertical: 10, marginVertical: -8, color: color.blue },
});
