import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppWindow } from '../../app/WindowParams';
import { type AttachmentItem, type AttachmentType, isFile, isMedia } from './AttachmentItem';
import { AudioAttachmentView } from './AudioAttachmentView';
import { FileCard } from './FileCard';
import { getImageVideoWH } from './getImageVideoWH';
import { MediaTile } from './MediaTile';
import { type Previewed, preAttachment } from './preAttachment';

interface Props {
  attachments?: AttachmentItem[];
  /** What the pictures may fill. Left out, they fill their place, once that has been measured. */
  maxWidth?: number;
  /** Tells the recordings of this record from those of others. */
  playAudioKey?: string;
  /**
   * Instead of the preview that a tap opens. A picture comes with all pictures shown, and its place
   * among them.
   */
  didClick?: (type: AttachmentType, previewed: Previewed, index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** So many tiles are shown until the last of them is tapped. */
const FOLDED = 9;

/** The attachments of a record: pictures and videos as tiles, recordings, files. */
export function AttachmentsView({
  attachments = [],
  maxWidth,
  playAudioKey = '',
  didClick,
  style,
}: Props) {
  const [unfolded, setUnfolded] = useState(false);
  const [measured, setMeasured] = useState(0);
  const { vcIdentifier } = useAppWindow();
  const navigation = useNavigation();
  if (!attachments.length) return null;

  const media = attachments.filter(isMedia);
  const tiles = unfolded ? media : media.slice(0, FOLDED);
  const hidden = media.length - tiles.length;
  const width = maxWidth ?? measured;

  const click: NonNullable<Props['didClick']> = (type, previewed, index) =>
    didClick
      ? didClick(type, previewed, index)
      : preAttachment(vcIdentifier, type, previewed, index, navigation);
  const open = (item: AttachmentItem, index: number) => {
    if (hidden && index === FOLDED - 1) return setUnfolded(true);
    if (item.type === 'video') return click('video', item, index);
    const images = tiles.filter(({ type }) => type === 'image');
    click('image', images, images.indexOf(item));
  };
  const [first, ...others] = tiles.map((item, index) => (
    <MediaTile
      // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells two equal pictures apart
      key={index}
      item={item}
      place={index + 1}
      hidden={index === FOLDED - 1 ? hidden : 0}
      size={getImageVideoWH(tiles.length, index, width, item)}
      onPress={() => open(item, index)}
    />
  ));

  return (
    <View
      style={style}
      onLayout={maxWidth ? undefined : (event) => setMeasured(event.nativeEvent.layout.width)}
    >
      {first && width > 0 && (
        <View style={[styles.tiles, { width }]}>
          {first}
          {tiles.length === 3 ? <View>{others}</View> : others}
        </View>
      )}
      {attachments
        .filter(({ type }) => type === 'audio')
        .map((audio, index) => {
          const key = `${playAudioKey},idx:${index}`;
          return (
            <View key={key} style={styles.audio}>
              <AudioAttachmentView attachment={audio} playAudioKey={key} />
            </View>
          );
        })}
      {attachments.filter(isFile).map((file, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells two equal files apart
        <View key={index} style={styles.file}>
          <FileCard file={file} onPress={() => click(file.type, file, index)} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  audio: { marginTop: 10, marginBottom: 4 },
  file: { marginTop: 5 },
});
