import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  signed: number;
  leave?: number;
  absent?: number;
  total: number;
  caption: string;
}

const WIDTH = 5;
const SIZE = 60;
const RADIUS = (SIZE - WIDTH) / 2;
const ROUND = 2 * Math.PI * RADIUS;
const GAP = 1.5;

/** How much of a class has signed in, clockwise from the top. */
export function Ring({ signed, leave = 0, absent = 0, total, caption }: Props) {
  const parts = [
    { count: signed, ink: color.blue, before: 0 },
    { count: leave, ink: color.orange, before: signed },
    { count: absent, ink: color.red, before: signed + leave },
  ];
  return (
    <View style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={styles.turned}>
        <Arc ink={color.ring} length={ROUND} />
        {parts.map(
          ({ count, ink, before }) =>
            count > 0 && (
              <Arc
                key={ink}
                ink={ink}
                length={(count / total) * ROUND - (count < total ? GAP : 0)}
                from={(before / total) * ROUND}
              />
            ),
        )}
      </Svg>
      <Text style={text.ringCaption}>{caption}</Text>
      <Text style={text.ringFigure}>
        {signed}/{total}
      </Text>
    </View>
  );
}

const Arc = ({ ink, length, from = 0 }: { ink: string; length: number; from?: number }) => (
  <Circle
    cx={SIZE / 2}
    cy={SIZE / 2}
    r={RADIUS}
    fill="none"
    stroke={ink}
    strokeWidth={WIDTH}
    strokeDasharray={[length, ROUND]}
    strokeDashoffset={-from}
  />
);

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  turned: { position: 'absolute', transform: 'rotate(-90deg)' },
});
