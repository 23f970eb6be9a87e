/*
 * Shows an attached file as a card that can be pressed: name and size on the left, its icon on the
 * right if it has one.
 */
import { Image, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { AttachmentItem } from './AttachmentItem';

/**
 * The `!!` turns an empty size or icon address into false, as React Native can't render a bare
 * string outside a `Text`.
 */
export const FileCard = ({ file, onPress }: { file: AttachmentItem; onPress: () => void }) => (
  <CustomButton style={styles.card} onPress={onPress}>
    <View style={styles.words}>
      <Text style={text.name} numberOfLines={2}>
        {file.name}
      </Text>
      {!!file.size && <Text style={text.small}>{file.size}</Text>}
    </View>
    {!!file.icon_url && (
      <Image source={{ uri: file.icon_url, cache: 'force-cache' }} style={styles.icon} />
    )}
  </CustomButton>
);

/**
 * `flex: 1` gives the words all the width that the icon leaves.
 */
const styles = StyleSheet.create({
  card: {
    width: 261,
    paddingHorizontal: 9,
    paddingBottom: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: color.edge,
    borderRadius: radius.picture,
  },
  words: { flex: 1, margin: 10, gap: 3 },
  icon: { width: 50, height: 50 },
});
