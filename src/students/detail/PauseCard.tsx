/*
 * Draws a tinted card for a paused student, whose body opens more through `onOpen`. The button to
 * end the pause appears only when `onResume` is given, so the caller decides who gets it. The
 * details may be absent: the title still shows, and `Facts` receives undefined values.
 */
import CirclePause from 'lucide-react-native/icons/circle-pause';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { dateFormattingMethod } from '../../common/CommonUtils/dateTexts';
import { Facts } from '../../common/controls/Facts';
import type { StudentDetailInfo } from '../StudentDetailInfo';

interface Props {
  pause?: StudentDetailInfo['student_pause'];
  onOpen: () => void;
  onResume?: () => void;
}

/** The student pauses: since when, why, and the way back. */
export function PauseCard({ pause, onOpen, onResume }: Props) {
  // The check on `pause_time` keeps the date formatting from running without a time.
  const facts = {
    休学开始: pause?.pause_time && dateFormattingMethod(pause.pause_time),
    休学原因: pause?.reason,
    操作人: pause?.op_user?.name,
  };
  // The resume button is a sibling of the pressable body, not a child, so each has its own press.
  return (
    <View style={styles.card}>
      <CustomButton style={styles.content} onPress={onOpen}>
        <View style={styles.top}>
          <CirclePause {...icon.small} color={color.amber} />
          <Text style={text.name}>当前学员休学中</Text>
        </View>
        <Facts facts={facts} />
      </CustomButton>
      {onResume && (
        <CustomButton style={styles.resume} hideShadowView onPress={onResume}>
          <Text style={styles.resumeText}>取消休学</Text>
        </CustomButton>
      )}
    </View>
  );
}

/**
 * `resume` is positioned absolutely in the top right corner, level with the title, and so takes no
 * room from the facts.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, backgroundColor: color.leaveTint },
  content: { paddingHorizontal: space.inside, paddingVertical: 16, gap: 8 },
  top: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  resume: {
    position: 'absolute',
    top: 6,
    right: 8,
    height: 44,
    paddingHorizontal: 12,
    justifyContent: 'center',
  },
  resumeText: { ...text.bodyName, color: color.leave },
});
