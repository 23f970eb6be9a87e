/*
 * Draws a card with an item's words, pictures and tasks, and captures it as an image as soon as it
 * is mounted. The layout decides which pictures have room, their addresses go to the hook that
 * waits for them, and each image reports back to it by the same address. When all have come, the
 * capture runs and its result closes the view; a failure shows a toast and closes it with nothing.
 * Whoever opened it therefore gets an answer either way.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Headphones from 'lucide-react-native/icons/headphones';
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { color, fontMediumBold, icon, radius, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { type AttachmentItem, isFile } from '../../common/attachments/AttachmentItem';
import { PlayMark } from '../../common/attachments/PlayMark';
import { aliyunImageURL, aliyunVideoImageURL } from '../../common/CommonUtils/aliyunImageURL';
import type { ShareTarget } from '../../common/share/CommonShareModal';
import { outOfSight, useCapture } from '../../common/share/useCapture';
import type { MomentItem } from '../MomentItem';
import { CARD_WIDTH, GAP, placePictures } from './placePictures';
import { usePictures } from './usePictures';

interface Props extends Closable<string> {
  /** A review, a work, or an assignment, which has no type. */
  detail: Pick<MomentItem, 'title' | 'content' | 'attachments' | 'class_name'> &
    Partial<Pick<MomentItem, 'type'>>;
  /** Leads to the item, as the Base64 text of a JPEG. */
  qrCode?: string;
  /**
   * Matters only together with the flag below: a cover is drawn when the target is a chat and the
   * flag is set, otherwise the full card.
   */
  shareType?: ShareTarget;
  /** A chat gets a card that opens the mini program: this is its cover, which needs no code. */
  isMiniProgram?: boolean;
  /** Of an assignment. */
  tasks?: { id?: number; title?: string }[];
}

/**
 * Also serves as a marker: an error with exactly this message means that the pictures didn't come,
 * and any other failure gets "(1)" after it in the toast.
 */
const FAILED = '生成分享内容失败';

/**
 * The card that shares an item with parents. It is opened like a modal, but drawn out of sight; it
 * answers with its picture, or with nothing after telling why.
 */
export function TeacherReviewShareView({ detail, qrCode, tasks = [], close, ...share }: Props) {
  const { type, title, content = '', attachments = [], class_name } = detail;
  const { name, logo_uri } = getLocalOrg();
  // A cover has a fixed height and no foot, so neither logo nor code appears on it.
  const isCover = !!share.isMiniProgram && share.shareType === 'wx_friend';
  // Voice and documents are named after the text: "好" with one recording and one document reads
  // "好[语音][文档]".
  const said = content + attachments.map(wordOf).join('');
  const { width, columns } = placePictures(attachments);
  const logo = aliyunImageURL(logo_uri, 40, 40);
  // Built for a cover too, which neither draws it nor waits for it.
  const code = `data:image/jpeg;base64,${qrCode}`;

  // Taken from the placed columns, not from the attachments. A picture left off for want of room
  // is never mounted and would never report, so waiting for it would end in a failure after 15
  // seconds.
  const shown = columns.flat().map(({ item }) => addressOf(item));
  // For the same reason the code and the logo are listed only when they are drawn. The hook reads
  // this list on the first render alone; addresses that change later are not waited for.
  const { haveCome, pictureOf } = usePictures(
    isCover ? shown : [...shown, code, ...(logo ? [logo] : [])],
  );
  const { ref, capture } = useCapture({
    says: '生成分享内容',
    // The answer is false when one picture fails or 15 seconds have passed. Throwing here keeps a
    // card with gaps from being captured.
    async ready() {
      if (!(await haveCome())) throw new Error(FAILED);
    },
  });
  // Success passes the picture straight to `close`. The second handler takes the failures of the
  // capture, and closes without a picture so that the opener isn't left waiting.
  const finish = useStable(() => {
    capture().then(close, ({ message }: Error) => {
      toast(message === FAILED ? FAILED : `${FAILED}(1)`);
      close();
    });
  });
  // Effects run after mounting, when the images are already in place to load. A `finish` that
  // stays the same keeps this from capturing twice.
  useEffect(finish, [finish]);

  return (
    <View ref={ref} style={[styles.card, isCover && styles.cover]} collapsable={false}>
      <View style={styles.body}>
        {!!title && <Text style={text.title}>{title}</Text>}
        {!!said && (
          <Text style={text.row} numberOfLines={30}>
            {said}
          </Text>
        )}
        {shown.length > 0 && (
          <View style={styles.columns}>
            {columns.map((pictures, side) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: left and right
              <View key={side} style={{ width, gap: GAP }}>
                {pictures.map(({ item, height }, place) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: none comes or goes
                  <View key={place} style={[styles.picture, { height }]}>
                    <Image style={StyleSheet.absoluteFill} {...pictureOf(addressOf(item))} />
                    {item.type === 'video' && <PlayMark />}
                  </View>
                ))}
              </View>
            ))}
          </View>
        )}
        {tasks.length > 0 && (
          <View style={styles.tasks}>
            {tasks.map(({ id, title = '学习任务' }, place) => (
              <View key={id ?? place} style={styles.task}>
                <Headphones {...icon.header} color={color.purple} />
                <Text style={[text.name, styles.whole]}>{title}</Text>
              </View>
            ))}
          </View>
        )}
      </View>
      {!isCover && (
        <View style={styles.foot}>
          <View style={styles.whole}>
            {!!class_name && (
              <Text style={text.header}>{type ? class_name : `${class_name}的作业`}</Text>
            )}
            <View style={styles.org}>
              {!!logo && <Image style={styles.logo} {...pictureOf(logo)} />}
              <Text style={[text.row, styles.whole]}>{name}</Text>
            </View>
            <View style={styles.pill}>
              <Text style={styles.hint}>扫描二维码查看更多</Text>
              <ArrowRight {...icon.note} color={color.card} />
            </View>
          </View>
          <Image style={styles.code} {...pictureOf(code)} />
        </View>
      )}
    </View>
  );
}

/** What can't be drawn is named. */
const wordOf = (item: AttachmentItem) =>
  item.type === 'audio' ? '[语音]' : isFile(item) ? '[文档]' : '';

/**
 * A video is shown by a still image. The waiting list and the drawn images must both use this
 * function: a loaded picture is ticked off by its address, and two different ones would never
 * match.
 */
const addressOf = ({ type, url = '' }: AttachmentItem) =>
  type === 'video' ? aliyunVideoImageURL(url) : url;

/**
 * The body's 295 and its margins of 40 on either side make a card 375 wide. A cover cuts off what
 * goes beyond its height, since the card hides its overflow.
 */
const styles = StyleSheet.create({
  card: {
    ...outOfSight,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.card,
  },
  cover: { height: 300 },
  body: { width: CARD_WIDTH, marginTop: 30, marginBottom: 40, marginHorizontal: 40, gap: 16 },
  columns: { gap: GAP, flexDirection: 'row' },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.picture,
    overflow: 'hidden',
    backgroundColor: color.bg,
  },
  tasks: { padding: 16, gap: 12, borderRadius: radius.card, backgroundColor: color.purpleTint },
  task: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  whole: { flex: 1 },
  foot: {
    paddingVertical: 24,
    paddingHorizontal: 40,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.bg,
  },
  org: { marginTop: 12, gap: 8, flexDirection: 'row', alignItems: 'center' },
  logo: { width: 30, height: 30, borderRadius: radius.picture },
  pill: {
    height: 24,
    marginTop: 12,
    paddingHorizontal: 12,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: 12,
    backgroundColor: color.amber,
  },
  hint: { ...text.caption, ...fontMediumBold(), color: color.card },
  code: { width: 100, height: 100 },
});
