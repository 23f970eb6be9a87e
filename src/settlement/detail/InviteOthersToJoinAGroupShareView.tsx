/*
 * Turns an order into a group offer and draws that offer as a small poster. `offerOf` picks the
 * picture and the price, or gives nothing if either is lacking, so a caller has to check it before
 * opening the view. The view hands `close` to `usePoster` together with the code, and what the
 * hook returns decides whether the poster ends in a code to scan or in a line that looks like a
 * button.
 */
import { Image, StyleSheet, View } from 'react-native';
import { color, fontMediumBold, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { aliyunVideoImageURL } from '../../common/CommonUtils/aliyunImageURL';
import { Avatar } from '../../common/controls/Avatar';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { outOfSight } from '../../common/share/useCapture';
import { usePoster } from '../../common/share/usePoster';
import type { StudentOrder } from '../../orders/StudentOrder';

/** What is offered to a group: a picture of it, and what it costs each of them. */
export interface GroupOffer {
  /**
   * Points to a still picture, even where the goods are shown by a video.
   */
  cover: string;
  /**
   * Ready to print behind the ¥ sign, which the view adds.
   */
  yuan: string;
}

/**
 * Goods of the first card come before the benefit goods, for the picture and the price alike.
 * Further cards are not looked at.
 */
export function offerOf({ card_items = [], benefit_group_goods: benefit }: Partial<StudentOrder>) {
  const goods = card_items[0]?.item.goods;
  // The benefit's pictures are used only where the card's goods have no list at all; of the chosen
  // list the first entry counts.
  const [first] = goods?.head_attachment ?? benefit?.head_attachment ?? [];
  const price = goods?.specs?.[0]?.price;
  const amount = benefit?.group_buy_amount;
  // A spec price of 0 is still a price, while a group amount of 0 counts as none.
  if (!first?.url || (price === undefined && !amount)) return;
  // An image view cannot draw a video file, so a video is replaced by the address of a picture
  // made from it.
  const cover = first.type === 'video' ? aliyunVideoImageURL(first.url) : first.url;
  // The two prices come in different units: the spec's is read as yuan, so 99 becomes "99.00",
  // while the group amount is converted by `yuanOf`.
  const yuan =
    price === undefined ? yuanOf(amount) : new QXPriceYuanDecimal(`${price}`).toYuanString();
  return { cover, yuan };
}

interface Props extends Closable<string>, GroupOffer {
  /** Who began the group. */
  avatar_uri?: string;
  /** For moments: the code that leads there, as the Base64 text of a JPEG. */
  qrCode?: string;
}

/**
 * Invites others to buy together. It is opened like a modal, but drawn out of sight; it answers with
 * its picture, or with nothing after telling why.
 */
export function InviteOthersToJoinAGroupShareView({ cover, yuan, qrCode, close, ...group }: Props) {
  // `close` belongs to the hook from here on; nothing else in this component calls it.
  const { ref, code } = usePoster(close, qrCode);
  // The ref marks what becomes the picture. `collapsable` is off because Android may otherwise
  // flatten the view away and leave the ref without a native one. The button is plain text without
  // a handler, since nobody can press a picture.
  return (
    <View ref={ref} style={styles.poster} collapsable={false}>
      <Text style={styles.title}>拼团优惠福利</Text>
      <View style={styles.paper}>
        <View style={styles.offer}>
          <Image style={styles.cover} source={{ uri: cover, cache: 'force-cache' }} />
          <View style={styles.side}>
            <Text style={styles.price} numberOfLines={1}>
              ¥{yuan}
            </Text>
            <View style={styles.faces}>
              {!!group.avatar_uri && <Avatar size={30} uri={group.avatar_uri} />}
              <Avatar size={30} />
            </View>
          </View>
        </View>
        {code ? (
          <>
            <Text style={styles.hint}>扫码下方二维码参与</Text>
            <Image style={styles.code} {...code} />
          </>
        ) : (
          <Text style={styles.button}>点击抢购</Text>
        )}
      </View>
    </View>
  );
}

/**
 * The poster has a fixed width, so its layout does not follow the screen. Cover and price share
 * the inner width equally.
 */
const styles = StyleSheet.create({
  poster: { ...outOfSight, width: 210, padding: 8, gap: 8, backgroundColor: color.red },
  title: { ...text.name, color: color.card, textAlign: 'center' },
  paper: { padding: 8, gap: 8, borderRadius: radius.card, backgroundColor: color.card },
  offer: { gap: 8, flexDirection: 'row' },
  cover: { flex: 1, height: 68, borderRadius: radius.picture },
  side: { flex: 1, gap: 8, justifyContent: 'center' },
  price: { ...text.dayFigure, color: color.red },
  faces: { gap: 4, flexDirection: 'row' },
  hint: { ...text.caption, textAlign: 'center' },
  code: { width: 100, height: 100, alignSelf: 'center' },
  button: {
    ...text.small,
    ...fontMediumBold(),
    paddingVertical: 7,
    borderRadius: 16,
    overflow: 'hidden',
    color: color.card,
    backgroundColor: color.red,
    textAlign: 'center',
  },
});
