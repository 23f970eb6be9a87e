/*
 * Page for one student's face: it shows the registered photo with ways to replace, delete or save
 * it, or else a form to upload one or invite the parents to. What is shown hangs on a single load,
 * whose face_info decides between the two views. Uploading patches that data in place, deleting
 * reloads it, and an invitation makes it poll until a face appears. Upload and delete also emit
 * the event that refreshes the list of registered faces.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { changePicture } from '../../common/attachments/changePicture';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { requestAlbum } from '../../common/CommonUtils/requestPermissionAlert';
import { chooseAction } from '../../common/choose';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { SideBySide } from '../../common/controls/SideBySide';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useShareTarget } from '../../org/useShareTarget';
import {
  deleteStudentDatabase,
  faceRecognitionFaceRegister,
  getFaceRecognitionFaceInfo,
  getFaceRecognitionFaceQrCode,
} from '../FaceRecognitionApi/faces';
import { FacePhoto } from './FacePhoto';
import { FaceRecognitionInviteShareView } from './FaceRecognitionInviteShareView';
import { savePhoto } from './savePhoto';

interface Props {
  student_id: number;
  student_name?: string;
}

/** The face that devices know a student by. */
export default function UploadFacePhoto({ student_id, student_name = '' }: Props) {
  const openModal = useModal();
  const chooseTarget = useShareTarget();
  /** Parents may send a photo while somebody looks. */
  const [isInvited, setInvited] = useState(false);
  // Polling is on only after an invitation has been shared, and stops once a reply carries
  // face_info; the page then switches from the form to the photo by itself.
  const { change, ...loaded } = useLoad(
    (loading) => getFaceRecognitionFaceInfo({ student_id }, loading),
    { every: isInvited ? 3000 : undefined, until: ({ face_info }) => !!face_info },
  );
  const face = loaded.data?.face_info;

  const upload = () =>
    changePicture(
      '选择要上传人脸图片',
      async ({ key: face_key }) => {
        // register is true for a first face and false when one is being replaced.
        const params = { student_id, face_key, register: !face };
        const face_info = await faceRecognitionFaceRegister(params);
        toast('人脸采集成功');
        // Puts the returned face into the loaded data, so the new photo shows without another
        // request.
        change((old) => ({ ...old, face_info }));
        emit('refresh_face_registered_list');
      },
      'jpeg',
      'face',
    );

  const remove = useSubmit(async () => {
    if (!(await ask('删除后无法再通过人脸识别查询到此学员，确定要删除吗？'))) return;
    await deleteStudentDatabase({ student_id });
    emit('refresh_face_registered_list');
    // Ends the polling left from an earlier invitation. With the face gone, its stop condition
    // would no longer hold.
    setInvited(false);
    // Brings back a reply without the face, which turns the page into the upload form again.
    await loaded.reload(undefined, false);
  });

  const invite = useOneAtATime(async () => {
    // The share target is chosen first, so backing out costs no request for a QR code. Each later
    // step likewise ends quietly when it yields nothing.
    const share = await chooseTarget();
    const qrCode = share && (await getFaceRecognitionFaceQrCode({ student_id }));
    if (!qrCode) return;
    // Resolves with the poster's picture once the view has closed itself.
    const image = await openModal(FaceRecognitionInviteShareView, { qrCode });
    if (!image) return;
    share.shareImage(image);
    // Set only after the picture has been handed over, so an abandoned invitation starts no
    // polling.
    setInvited(true);
  });

  const save = useOneAtATime(async () => {
    // Permission comes first; without it nothing is fetched.
    if (!(await requestAlbum('图片保存'))) return;
    // Saves from the address in a fresh reply, not the one on screen. If the face has been deleted
    // meanwhile, there is no address and nothing is saved.
    const { face_uri } = (await loaded.reload(undefined, false))?.face_info ?? {};
    if (face_uri) await savePhoto(face_uri);
  });

  const { view_config, read_only } = loaded.data ?? {};
  // Wraps an action in a permission check made at the moment of the press. Editing must be allowed
  // and the record not read-only; a missing view_config counts as not allowed. Buttons therefore
  // stay visible and answer with a toast. Saving to the album is not wrapped, as it changes
  // nothing on the server.
  const allowed = (act: () => unknown) => () =>
    view_config?.can_edit_face && !read_only ? act() : toast('您无权限操作！');

  return (
    <Page title={`${student_name}人脸库`}>
      <Loaded {...loaded}>
        {() => (
          <Scroll>
            {face ? (
              <View style={styles.known}>
                <Text style={styles.title}>「{student_name}」人脸库已创建</Text>
                <FacePhoto
                  uri={face.face_uri}
                  onLongPress={() => chooseAction({ 保存到相册: save })}
                />
                {!!face.update_time && (
                  <Text style={text.small}>
                    录入时间: {formatTime(face.update_time, 'YYYY-MM-DD HH.mm.ss')}
                  </Text>
                )}
                <View style={styles.buttons}>
                  <SideBySide>
                    <Button kind="delete" title="删除图片" onPress={allowed(remove)} />
                    <Button kind="secondary" title="重新上传" onPress={allowed(upload)} />
                  </SideBySide>
                </View>
              </View>
            ) : (
              <Card>
                <View style={styles.form}>
                  <Text style={styles.title}>请为「{student_name}」上传人脸图片</Text>
                  <Text style={styles.hint}>请上传清晰的人脸图片，保证面部清晰无遮挡</Text>
                  <View style={styles.choices}>
                    <Button title="选择照片" onPress={allowed(upload)} />
                    <Button kind="secondary" title="邀请家长自主上传" onPress={allowed(invite)} />
                  </View>
                </View>
              </Card>
            )}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  title: { ...text.name, textAlign: 'center' },
  hint: { ...text.small, textAlign: 'center' },
  known: { paddingTop: 8, gap: 16, alignItems: 'center' },
  buttons: { alignSelf: 'stretch', paddingHorizontal: space.inside },
  form: { gap: 8, alignItems: 'center' },
  choices: { alignSelf: 'stretch', marginTop: 20, gap: 12 },
});
