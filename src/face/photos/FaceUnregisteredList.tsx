/*
 * Paged list of students without a registered face; a tap opens the page where a photo can be
 * uploaded for them. When the first reply says that some of them already have an avatar, a banner
 * on top leads to the page that registers avatars as faces.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Banner } from '../../common/controls/Banner';
import { Tag } from '../../common/controls/Tag';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { StudentLine } from '../../students/list/StudentLine';
import type { Student } from '../../students/Student';
import { getFaceUnregisteredList } from '../FaceRecognitionApi/faces';

/** Students that no device knows. Whoever has got a face is gone when the list shows again. */
export default function FaceUnregisteredList() {
  const navigation = useNavigation();
  // first is taken out because the banner reads its extra fields, and it is handed back to
  // PagedList separately below.
  const { first, ...students } = usePagedList({
    load: getFaceUnregisteredList,
    rows: ({ list = [] }) => list,
    id: (student: Student) => student.id,
    open: ({ id, name }) =>
      jumpPage(navigation, 'upload_face_photo', { student_id: id, student_name: name }),
  });
  // Before the first reply ready is 0, so no banner flashes up. It also stays away when the reply
  // is read-only, however many students are ready.
  const { have_avatar_no_face_student_count: ready = 0, read_only } = first ?? {};
  return (
    <Page>
      <PagedList
        {...students}
        first={first}
        row={StudentLine}
        textAt={72}
        empty="暂无数据"
        top={
          ready > 0 && !read_only ? (
            <Banner
              title={`${ready}名学员已上传头像但未注册人脸`}
              onPress={() => jumpPage(navigation, 'have_avatar_face_unregistered_list')}
            >
              <Tag tone="orange" title="去注册" white />
            </Banner>
          ) : undefined
        }
      />
    </Page>
  );
}
