/*
 * Lays a caption and a raw `signed`/`total` figure over a native progress view. The three counts
 * reach that view as shares of `total`, and a count that is left out is passed as 0.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { SignProgressView } from '../../app/NativeUtils/SignProgressView';
import { Text } from '../../app/Text';

interface Props {
  signed: number;
  leave?: number;
  absent?: number;
  total: number;
  caption: string;
}

/** How much of a class has signed in. */
export function Ring({ signed, leave = 0, absent = 0, total, caption }: Props) {
  // An empty class gives 0 instead of dividing by zero; 12 of 40 gives 0.3. Nothing is clamped, so
  // a count above `total` gives more than 1.
  const shareOf = (count: number) => (total ? count / total : 0);
  return (
    <View style={styles.ring}>
      <SignProgressView
        style={[StyleSheet.absoluteFill, styles.ring]}
        data={{
          signProgress: shareOf(signed),
          askForLeaveProgress: shareOf(leave),
          absentProgress: shareOf(absent),
        }}
      />
      <Text style={text.ringCaption}>{LocalizedString(caption)}</Text>
      <Text style={text.ringFigure}>
        {signed}/{total}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' },
});
