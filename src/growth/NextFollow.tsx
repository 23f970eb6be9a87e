/*
 * Draws a label with the time of the next contact, in one look while it lies ahead and in a grey
 * one afterwards.
 */
import Bell from 'lucide-react-native/icons/bell';
import { StyleSheet, View } from 'react-native';
import { color, icon, radius, text } from '../app/look';
import { Text } from '../app/Text';
import { formatTime } from '../common/CommonUtils/dateTexts';

/** When somebody wants to be in touch again. Coloured as long as it is still to come. */
export function NextFollow({ time }: { time: number }) {
  // The time is in seconds and the clock in milliseconds, hence the factor of 1000. It is compared
  // when the label renders and no timer runs, so a time that passes meanwhile keeps its colour
  // until the next render.
  const isToCome = time * 1000 > Date.now();
  const ink = isToCome ? color.leave : color.ink2;
  return (
    <View style={[styles.next, isToCome && styles.toCome]}>
      <Bell {...icon.note} color={ink} />
      <Text style={[isToCome ? text.tag : text.caption, styles.when, { color: ink }]}>
        下次跟进：{formatTime(time, 'YYYY年MM月DD日 HH:mm')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  next: {
    paddingHorizontal: 8,
    paddingVertical: 5,
    gap: 5,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  when: { flexShrink: 1 },
  toCome: { backgroundColor: color.leaveTint },
});
