/*
 * Shows the class photo of a lesson and lets the user take one with the camera. A tap runs from
 * permission to camera to upload, and `onTake` then hands the stored photo to the parent. The card
 * keeps no state: photo, face count and matched students come back as props and decide which of
 * the lower parts appear.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { text } from '../../app/look';
import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import {
  CAMERA,
  selectUploadImage,
  uploadSelectImage,
} from '../../common/attachments/ImageUploadUtils';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';
import { Arrow } from '../../common/controls/Arrow';
import { Card } from '../../common/controls/Card';
import { Tag } from '../../common/controls/Tag';
import type { ListedStudent } from '../LessonApi/detail';
import { FaceGrid } from './FaceGrid';

/** In the object store. */
export interface ClassPhoto {
  key: string;
  url: string;
}
interface Props {
  /** The one that goes with the signs. */
  photo?: ClassPhoto;
  knowsFaces: boolean;
  /** How many the photo shows. */
  faces: number;
  /** Whose they are. */
  matched: ListedStudent[];
  onTake: (photo: ClassPhoto) => void;
}

/** The photo that proves who was there. */
export function ClassPhotoCard({ photo, knowsFaces, faces, matched, onTake }: Props) {
  // A refused permission or a failed upload ends without `onTake`, so a photo taken earlier stays
  // in place.
  async function take() {
    const why = 'Tovrel需要访问您的相机,用于识别自动签到';
    if (!(await requestPermissionAlert(['android.permission.CAMERA'], 'camera', why))) return;
    const image = await selectUploadImage('', CAMERA);
    // Starts after the picture is chosen: should the camera step reject, no loading sign is left
    // behind.
    showLoading('图片上传中');
    // The rejection becomes undefined here, so that `hideLoading` runs on failure too.
    const stored = await uploadSelectImage(image, 'jpeg').catch(() => undefined);
    hideLoading();
    if (stored) onTake(stored);
  }
  // The photo's key makes a retake mount a new attachment view. With 5 faces and 3 matches the
  // line reads 识别到5张人脸，匹配3位; with 0 faces it is left out.
  return (
    <Card>
      <CustomButton style={styles.top} onPress={take}>
        <Text style={text.name}>拍照签到</Text>
        {knowsFaces && <Tag title="人脸识别" tone="orange" />}
        <Text style={styles.again}>{photo && '重新上传'}</Text>
        <Arrow />
      </CustomButton>
      <Text style={text.small}>集体照会作为签到凭证，显示在每个人的签到信息里面</Text>
      {photo && (
        <AttachmentsView
          key={photo.key}
          style={styles.photo}
          attachments={[{ type: 'image', url: photo.url, width: 4, height: 3 }]}
        />
      )}
      {faces > 0 && (
        <Text style={styles.found}>
          识别到{faces}张人脸，匹配{matched.length}位
        </Text>
      )}
      {matched.length > 0 && (
        <View style={styles.matched}>
          <FaceGrid students={matched} />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { height: 44, marginTop: -10, gap: 8, flexDirection: 'row', alignItems: 'center' },
  again: { ...text.body, flex: 1, textAlign: 'right' },
  photo: { marginTop: 12 },
  found: { ...text.body, marginTop: 12 },
  matched: { marginTop: 12, marginHorizontal: -12 },
});
