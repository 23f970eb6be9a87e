/*
 * Draws the invitation poster with a QR code and closes itself with a string, the picture that
 * UploadFacePhoto then shares. The layout is rendered only to be captured, so it is styled to stay
 * out of sight.
 */
import { Image, StyleSheet, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { outOfSight } from '../../common/share/useCapture';
import { usePoster } from '../../common/share/usePoster';

interface Props extends Closable<string> {
  qrCode: string;
}

/** What parents are sent, as a picture: its code leads to where they send a photo. */
export function FaceRecognitionInviteShareView({ qrCode, close }: Props) {
  // The hook is given close, the way to answer, and supplies the ref of the view to capture and
  // the props of the code image. The view that carries the ref sets collapsable to false, since
  // Android may otherwise drop a plain layout view from the native tree and leave nothing to
  // capture.
  const { ref, code } = usePoster(close, qrCode);
  return (
    <View ref={ref} style={styles.poster} collapsable={false}>
      <Text style={styles.title}>请上传人脸照片</Text>
      <Text style={styles.why}>上传学员清晰照片，以完善学员信息</Text>
      <View style={styles.paper}>
        <Image style={styles.code} {...code} />
        <Text style={styles.hint}>请使用微信扫描上方二维码</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  poster: { ...outOfSight, padding: 20, alignItems: 'center', backgroundColor: color.blue },
  title: { ...text.title, color: color.card },
  why: { ...text.body, marginTop: 18, color: color.card },
  paper: {
    marginTop: 13,
    paddingTop: 30,
    paddingHorizontal: 40,
    paddingBottom: 35,
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  code: { width: 200, height: 200, marginTop: 45, marginBottom: 25 },
  hint: { ...text.small, color: '#979797' },
});
