/*
 * Shows one photo scaled to fit the screen, with a placeholder underneath until its real size is
 * known.
 */
import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, radius } from '../../app/look';
import { Nobody } from '../../common/controls/Nobody';

interface Props {
  uri?: string;
  onLongPress: () => void;
}

const HIGHEST = 500;
const MARGIN = 20;

/** A whole photo, as large as the screen allows. Until it comes, and if it can't, nobody is seen. */
export function FacePhoto({ uri, onLongPress }: Props) {
  const { width } = useWindowDimensions();
  // Starts as a 3:4 frame. The uri is stored with the size to tell whose size it is: after a
  // change of photo the two differ, so the placeholder returns until the new size arrives.
  const [photo, setPhoto] = useState({ uri: '', width: 3, height: 4 });
  const widest = Math.min(width - 2 * MARGIN, HIGHEST);
  // The smaller ratio wins, so neither side exceeds its limit. On a screen 390 wide, widest is
  // 350: a 1000×2000 photo gets min(0.35, 0.25) and becomes 250×500. Small photos are enlarged in
  // the same way.
  const scale = Math.min(widest / photo.width, HIGHEST / photo.height);
  const size = { width: photo.width * scale, height: photo.height * scale };
  return (
    <CustomButton
      style={[styles.photo, size]}
      accessibilityLabel="人脸照片"
      onLongPress={onLongPress}
    >
      {photo.uri !== uri && <Nobody style={styles.fill} />}
      {!!uri && (
        <Image
          key={uri}
          style={styles.fill}
          source={{ uri }}
          onLoad={() => Image.getSize(uri, (width, height) => setPhoto({ uri, width, height }))}
        />
      )}
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  photo: { overflow: 'hidden', borderRadius: radius.card, backgroundColor: color.nobody },
  fill: StyleSheet.absoluteFill,
});
