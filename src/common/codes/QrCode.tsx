import { useMemo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { encode } from 'uqr';
import { color, radius } from '../../app/look';

interface Props {
  text: string;
  size: number;
  /** The address of a picture for the middle. */
  logo?: string;
}

/** A text to be scanned. It has its white margin, so that it can be read on any ground. */
export function QrCode({ text, size, logo }: Props) {
  const { path, modules } = useMemo(() => draw(text), [text]);
  const side = size * LOGO;
  return (
    <View style={{ width: size, height: size, backgroundColor: color.card }}>
      <Svg width={size} height={size} viewBox={`0 0 ${modules} ${modules}`}>
        <Path d={path} fill="#000" />
      </Svg>
      {!!logo && (
        <View style={styles.middle}>
          <Image style={[styles.logo, { width: side, height: side }]} source={{ uri: logo }} />
        </View>
      )}
    </View>
  );
}

/** So much of its width may be covered, and the code can still be read for certain. */
const LOGO = 0.14;

function draw(text: string) {
  const { data, size } = encode(text, { ecc: 'L', border: 2 });
  const lines = data.map((row) => row.map(Number).join(''));
  const runs = lines.flatMap((line, y) =>
    [...line.matchAll(/1+/g)].map(
      ({ 0: run, index }) => `M${index} ${y}h${run.length}v1H${index}z`,
    ),
  );
  return { path: runs.join(''), modules: size };
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  logo: { borderRadius: radius.picture, borderWidth: 1, borderColor: color.card },
});
