/*
 * Edits a list of pictures that the opening page hands over. Adding and removing touch only the
 * state here; the confirm button sends the whole list in its order and then goes back. Leaving in
 * another way therefore keeps the server's list as it was.
 */
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, radius } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { type AttachmentItem, storageKey } from '../../common/attachments/AttachmentItem';
import { changePicture } from '../../common/attachments/changePicture';
import { DeleteMark } from '../../common/attachments/DeleteMark';
import { aliyunImageURL } from '../../common/CommonUtils/aliyunImageURL';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { updateOrgMicroWebsiteHeaderImages } from './MicroWebsiteApi';

/**
 * At this number the tile for adding disappears, which is the only check of the limit here. The
 * note on the page states the number in its own text, so the two must be changed together.
 */
const MOST = 6;

/** The pictures at the top of the small website. */
export default function MicroWebsiteHeaderImage({
  attachments,
}: {
  /** As the server has them now. */
  attachments: AttachmentItem[];
}) {
  const goBack = useGoBack();
  // Copied once, when the page opens; the prop is not looked at afterwards.
  const [pictures, setPictures] = useState(attachments);

  // The picture arrives some time after the tap, so it is added to the list as it is by then.
  // Using `pictures` from the time of the tap would bring back whatever was removed in between.
  const add = () =>
    changePicture('选取官网头图', async ({ key, url }) =>
      setPictures((old) => [...old, { type: 'image', file_key: key, url }]),
    );
  // Goes by place, because the same picture may be there twice: taking place 0 from A, B, A leaves
  // B, A. `toSpliced` gives a new array, without which React would see no change.
  const remove = (place: number) => setPictures((old) => old.toSpliced(place, 1));
  const save = useSubmit(async () => {
    // Pictures without a storage key are dropped and the others keep their order. When all have
    // been removed, an empty list is sent.
    const keys = pictures.map(storageKey).filter(Boolean);
    await updateOrgMicroWebsiteHeaderImages({ head_attachments: keys.map((image) => ({ image })) });
    goBack();
  });

  // The labels for removing count from 1 while `place` counts from 0, so place 2 is read out as
  // picture 3.
  return (
    <Page right={<HeaderButton title="确定" onPress={save} />}>
      <Scroll>
        <FormNote>显示在机构页面顶部，最多6张，大小建议800*450px</FormNote>
        <Card>
          <View style={styles.grid}>
            {pictures.map((one, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may be there twice
              <View key={`${storageKey(one)} ${place}`} style={styles.cell}>
                <View style={styles.tile}>
                  {!!one.url && (
                    <Image
                      style={styles.picture}
                      source={{ uri: aliyunImageURL(one.url, SIDE, SIDE), cache: 'force-cache' }}
                    />
                  )}
                </View>
                <DeleteMark
                  style={styles.remove}
                  label={`删除图片${place + 1}`}
                  onPress={() => remove(place)}
                />
              </View>
            ))}
            {pictures.length < MOST && (
              <View style={styles.cell}>
                <CustomButton
                  style={[styles.tile, styles.add]}
                  accessibilityLabel="添加图片"
                  onPress={add}
                >
                  <Plus {...icon.large} color={color.ink2} />
                </CustomButton>
              </View>
            )}
          </View>
        </Card>
      </Scroll>
    </Page>
  );
}

/** About as wide as a third of a phone. */
const SIDE = 110;
/**
 * Must stand above `styles`, which reads it as soon as the module loads. `SIDE` is first read
 * while rendering, so its place below the component does no harm.
 */
const GAP = 10;

/**
 * Each cell takes a third of the row and has half the gap as padding on every side, so two
 * neighbouring tiles are 5 + 5 = 10 apart. The padding lies within the cell's width, so three
 * still fit in a row. The negative margins of the grid take back the 5 at its outer edges, and 8
 * more on the left and right.
 */
const styles = StyleSheet.create({
  grid: {
    marginHorizontal: -8 - GAP / 2,
    marginVertical: -GAP / 2,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  cell: { width: `${100 / 3}%`, padding: GAP / 2 },
  tile: {
    aspectRatio: 1,
    overflow: 'hidden',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  picture: { width: '100%', height: '100%' },
  add: { alignItems: 'center', justifyContent: 'center' },
  remove: { position: 'absolute', top: -3, right: -3 },
});
