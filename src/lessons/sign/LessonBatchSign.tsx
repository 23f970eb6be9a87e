import Users from 'lucide-react-native/icons/users';
import { getLocalStaff } from '../../app/NativeUtils/store';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { OrgMember } from '../../org/OrgMember';
import { lessonStudentList } from '../LessonApi/detail';
import { getOrgFaceRecognitionSetting } from '../LessonApi/signing';
import { BatchSignForm } from './BatchSignForm';

/** Signs several students of a lesson in, with a photo of the class if there is one. */
export default function LessonBatchSign({ lesson_id = 0 }: { lesson_id?: number }) {
  const reply = useLoad(async (loading) => {
    const { list: students = [] } = await lessonStudentList({ lesson_id }, loading);
    // Without the setting signs are possible all the same.
    const setting = await getOrgFaceRecognitionSetting(loading).catch(() => undefined);
    return { students, setting };
  });
  /** A colleague may have noted a leave since. Unlike `latest` it rejects, which keeps the form. */
  async function lookAgain() {
    const { list: students = [] } = await lessonStudentList({ lesson_id });
    reply.change((old) => ({ ...old, students }));
    return students;
  }
  return (
    <Page>
      <Loaded {...reply}>
        {({ students, setting = {} }) =>
          students.some(({ obstacle }) => !obstacle) ? (
            <BatchSignForm
              lesson_id={lesson_id}
              students={students}
              lookAgain={lookAgain}
              knowsFaces={!!setting.have_face_recognition}
              credited={setting.sign_own_class_hour ? ownMember() : undefined}
            />
          ) : (
            <Picture icon={Users} text="暂无可签到的学员" />
          )
        }
      </Loaded>
    </Page>
  );
}

function ownMember(): OrgMember {
  const { user_id, name, avatar_uri } = getLocalStaff();
  return { id: user_id, name, avatar_uri };
}
