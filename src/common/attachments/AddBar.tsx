/*
 * Draws a wrapping row of buttons, one for each kind the caller lists and in the caller's order,
 * and reports the tapped kind back. A small table gives the icon and the Chinese title, which is
 * translated when the button is drawn. No state is held here, so what adding means is left to the
 * caller.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import Mic from 'lucide-react-native/icons/mic';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import Video from 'lucide-react-native/icons/video';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, radius, text } from '../../app/look';
import { Text } from '../../app/Text';

/**
 * The keys are the type AddKind as well, so a new row here is at once a kind that callers may
 * pass.
 */
const KINDS = {
  image: { title: '图片', Icon: ImagePlus },
  video: { title: '视频', Icon: Video },
  audio: { title: '录音', Icon: Mic },
  course_resource: { title: '课程资源', Icon: BookOpen },
  correction: { title: '批注', Icon: PencilLine },
};
export type AddKind = keyof typeof KINDS;

interface Props {
  /**
   * Each kind may appear once, since it serves as the React key.
   */
  kinds: AddKind[];
  onPress: (kind: AddKind) => void;
}

/** What an editor can add, one button a kind. */
export const AddBar = ({ kinds, onPress }: Props) => (
  <View style={styles.bar}>
    {kinds.map((kind) => {
      const { title, Icon } = KINDS[kind];
      return (
        <CustomButton key={kind} style={styles.button} onPress={() => onPress(kind)}>
          <Icon {...icon.header} color={color.ink2} />
          <Text style={styles.title}>{LocalizedString(title)}</Text>
        </CustomButton>
      );
    })}
  </View>
);

/**
 * Worked out once, when the module loads. At the minimum width of 50 it leaves 34 for an English
 * title and 46 otherwise; longer titles widen the button.
 */
const PADDING = LANGUAGE_IS_EN ? 8 : 2; // English names are long

const styles = StyleSheet.create({
  bar: {
    marginHorizontal: 12,
    paddingTop: 10,
    paddingBottom: 20,
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 12,
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  button: { minWidth: 50, height: 45, paddingHorizontal: PADDING, gap: 7, alignItems: 'center' },
  title: { ...text.body, lineHeight: 16, color: color.mute },
});
