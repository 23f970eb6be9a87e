/*
 * Draws one message of the list as a card: title, day, first picture, text, a line for more
 * details and a badge while it is unread. A tap isn't handled here but passed on through the
 * TapMessage context, which the list fills. canOpen is shared with the list, so the card promises
 * details under the same condition under which a tap opens them.
 */
import { createContext, use } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, HAIRLINE, layout, radius, space, text } from '../../app/look';
import { includesMessageType, type PushMessage } from '../../app/NativeUtils/messages';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';

/**
 * A message together with its position, by which the list finds the row again after a tap.
 */
export interface MessageRow {
  /** In the list: a message may have no id. */
  place: number;
  /**
   * Its status is falsy until the message is read; a tap in the list sets it to true.
   */
  message: PushMessage;
}

/**
 * The default does nothing, so a card outside a provider can be drawn and tapped without effect.
 */
export const TapMessage = createContext<(row: MessageRow) => void>(() => {});

/** Whether the shell can show more of a message. */
export const canOpen = ({ extras: { type, redirect_url } }: PushMessage) =>
  !!type && includesMessageType(type) && (type !== 'station_message' || !!redirect_url);

export function MessageCard({ item }: { item: MessageRow }) {
  // Taken from the context because the card gets nothing but its item as a prop.
  const tap = use(TapMessage);
  const { content, extras, status } = item.message;
  // Further attachments aren't shown. With none at all this is undefined and the image is left
  // out.
  const picture = extras.attachments?.[0]?.url;
  // A station_message without a redirect_url gives false: the card then has no 查看详情 line, though a
  // tap still reaches the list and marks it as read.
  const opens = canOpen(item.message);
  return (
    <View style={layout.column}>
      <CustomButton style={styles.card} hideShadowView={!opens} onPress={() => tap(item)}>
        <View style={styles.top}>
          <Text style={[text.name, styles.title]}>{content.title}</Text>
          {!!extras.msg_time && (
            <Text style={text.small}>{formatTime(extras.msg_time, 'YYYY-MM-DD')}</Text>
          )}
        </View>
        {!!picture && (
          <Image
            source={{ uri: picture, cache: 'force-cache' }}
            style={styles.picture}
            resizeMode="contain"
          />
        )}
        {!!content.body && <Text style={styles.body}>{content.body}</Text>}
        {opens && (
          <View style={styles.more}>
            <Text style={[text.body, styles.title]}>查看详情</Text>
            <Arrow />
          </View>
        )}
        {!status && (
          <View style={styles.badge}>
            <Text style={styles.fresh}>最新</Text>
          </View>
        )}
      </CustomButton>
    </View>
  );
}

/**
 * The badge lies in the card's top right corner, outside the flow of the rows; the card's hidden
 * overflow clips it to the rounded edge.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, padding: space.inside, paddingTop: 24, gap: 8, overflow: 'hidden' },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  picture: { width: 70, height: 70 },
  body: { ...text.body, color: color.ink2 },
  more: {
    marginTop: 4,
    paddingTop: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: HAIRLINE,
    borderColor: color.line,
  },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    height: 18,
    paddingHorizontal: 6,
    borderBottomLeftRadius: radius.card,
    backgroundColor: color.absent,
  },
  fresh: { ...text.tag, lineHeight: 18, color: color.card },
});
