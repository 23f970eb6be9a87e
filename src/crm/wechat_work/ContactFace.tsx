/*
 * Draws a contact's avatar with a small badge at its lower right corner. The contact's
 * `wechat_type` picks both the icon and the colour of the badge, so the two change together.
 */
import Building2 from 'lucide-react-native/icons/building-2';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { Avatar } from '../../common/controls/Avatar';
import type { WechatWorkContact } from '../WechatWorkApi';

interface Props {
  /**
   * Without a contact the comparison with `OF_WORK` fails, so the badge is the green one with the
   * message icon.
   */
  contact?: WechatWorkContact['contact'];
  size: 30 | 40 | 60;
}

/** Of WeChat Work; any other friend is one in WeChat. */
const OF_WORK = 2;

/** A friend's picture, and where they are one. */
export function ContactFace({ contact, size }: Props) {
  const isOfWork = contact?.wechat_type === OF_WORK;
  const Badge = isOfWork ? Building2 : MessageCircle;
  return (
    <View style={{ width: size, height: size }}>
      <Avatar size={size} uri={contact?.avatar} />
      <View style={[styles.badge, isOfWork && styles.ofWork]}>
        <Badge size={9} strokeWidth={2.5} color={color.card} />
      </View>
    </View>
  );
}

/**
 * The negative offsets let the badge stick out beyond the picture's box. A radius of 9 is over
 * half of 17, which makes it round. `ofWork` comes later in the style array, so its blue replaces
 * the green.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: -5,
    bottom: -3,
    width: 17,
    height: 17,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: color.card,
    borderRadius: 9,
    backgroundColor: color.green,
  },
  ofWork: { backgroundColor: color.blue },
});
