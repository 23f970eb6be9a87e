/*
 * Paged list of students with a registered face, each showing photo, status and upload day. A tap
 * opens the student's photo page. That page and the one registering avatars emit an event after
 * changing a face, and this list reloads on it, so it is up to date when the user comes back.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getFaceRegisteredList, type RegisteredFace } from '../FaceRecognitionApi/faces';

/** The students that devices know. */
export default function FaceRegisteredList() {
  const navigation = useNavigation();
  const faces = usePagedList({
    load: getFaceRegisteredList,
    rows: ({ list = [] }) => list,
    // Rows are keyed by student rather than by face, so replacing a photo keeps the row's
    // identity.
    id: ({ relationships: { student } }: RegisteredFace) => student.id,
    open: ({ relationships: { student } }) =>
      jumpPage(navigation, 'upload_face_photo', {
        student_id: student.id,
        student_name: student.name,
      }),
  });
  useEvent('refresh_face_registered_list', () => faces.reload(undefined, false));
  return (
    <Page>
      <PagedList {...faces} row={Face} textAt={72} empty="暂无数据" />
    </Page>
  );
}

/**
 * Only statuses other than being enrolled are listed. A lookup that finds nothing, for a missing
 * or unknown status, shows as 在读 on a blue tag, while history gives a grey 历史.
 */
const STATUS: Record<string, string> = { history: '历史', suspect: '潜在' };

/**
 * face_info may be missing; the empty default then leaves the avatar without a photo and drops the
 * line with the upload day.
 */
function Face({ item: { relationships, face_info = {} } }: { item: RegisteredFace }) {
  const { name, new_status = '' } = relationships.student;
  const { face_uri, update_time } = face_info;
  const status = STATUS[new_status];
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={face_uri} />
      <View style={styles.texts}>
        <NameLine name={name}>
          <Tag tone={status ? 'grey' : 'blue'} title={status ?? '在读'} />
        </NameLine>
        {!!update_time && (
          <Text style={text.small}>{formatTime(update_time, 'YYYY-MM-DD')}上传</Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
