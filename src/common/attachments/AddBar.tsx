import BookOpen from 'lucide-react-native/icons/book-open';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import Mic from 'lucide-react-native/icons/mic';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import Video from 'lucide-react-native/icons/video';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, radius, text } from '../../app/look';
import { Text } from '../../app/Text';

const KINDS = {
  image: { title: '图片', Icon: ImagePlus },
  video: { title: '视频', Icon: Video },
  audio: { title: '录音', Icon: Mic },
  course_resource: { title: '课程资源', Icon: BookOpen },
  correction: { title: '批注', Icon: PencilLine },
};
export type AddKind = keyof typeof KINDS;

interface Props {
  kinds: AddKind[];
  onPress: (kind: AddKind) => void;
}

/** What an editor can add, one button a kind. */
export const AddBar = ({ kinds, onPress }: Props) => (
  <View style={styles.bar}>
    {kinds.map((kind) => {
      const { title, Icon } = KINDS[kind];
      return (
        <CustomButton
          key={kind}
          style={[styles.button, kind === 'course_resource' && styles.wide]}
          onPress={() => onPress(kind)}
        >
          <Icon {...icon.header} color={color.ink2} />
          <Text style={styles.title}>{LocalizedString(title)}</Text>
        </CustomButton>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    marginHorizontal: 12,
    paddingTop: 10,
    paddingBottom: 20,
    flexDirection: 'row',
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  button: { width: 50, height: 45, gap: 7, alignItems: 'center' },
  wide: { width: 60 },
  title: { ...text.body, lineHeight: 16, color: color.mute },
});
