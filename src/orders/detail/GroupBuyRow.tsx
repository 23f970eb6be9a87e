/*
 * Shows how a group purchase stands, with a row of overlapping faces and, while it is still
 * running, a link to invite friends. Pressing the faces and pressing the link are separate
 * actions, both supplied by the parent. Without a status or without buyers it draws nothing.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import type { GroupBuyState } from '../StudentOrder';

interface Props {
  detail: GroupBuyState;
  onPress: () => void;
  invite: () => void;
}

/**
 * A status that isn't listed here gets the label of a running group, but not the invite link,
 * which needs exactly 'in_progress'.
 */
const LABELS = { in_progress: '拼团中：', succeeded: '拼团成功：', failed: '拼团失败：' };
/**
 * Counts places, not faces, since the ellipsis takes one: five buyers show five faces, while six
 * show four and the ellipsis.
 */
const MOST = 5;

/** Who buys together, as far as there is room for their faces. */
export function GroupBuyRow({
  detail: { group_buy, group_buy_users = [] },
  onPress,
  invite,
}: Props) {
  const { status } = group_buy ?? {};
  // An order that isn't part of a group has no group_buy, so the parent can render this row
  // unconditionally.
  if (!status || !group_buy_users.length) return null;
  const hasMore = group_buy_users.length > MOST;
  return (
    <View style={styles.row}>
      <CustomButton style={styles.group} hideShadowView onPress={onPress}>
        <Text style={text.body}>{LABELS[status] ?? LABELS.in_progress}</Text>
        {group_buy_users.slice(0, hasMore ? MOST - 1 : MOST).map(({ user }, place) => (
          <View key={user?.id ?? place} style={[styles.face, place > 0 && styles.over]}>
            {!!user?.avatar_uri && (
              <StudentAvatarView style={styles.avatar} uri={user.avatar_uri} />
            )}
          </View>
        ))}
        {hasMore && (
          <View style={[styles.face, styles.over, styles.more]}>
            <Ellipsis {...icon.arrow} color={color.ink2} />
          </View>
        )}
      </CustomButton>
      {status === 'in_progress' && (
        <CustomButton hitSlop={12} onPress={invite}>
          <Text style={styles.invite}>邀请好友</Text>
        </CustomButton>
      )}
    </View>
  );
}

/**
 * The avatar is 28 wide, which is 32 less the 2 of border on either side, so it fills the circle
 * exactly. A buyer without a picture keeps an empty circle and its place.
 */
const FACE = 32;
const styles = StyleSheet.create({
  row: { height: 44, marginTop: 8, flexDirection: 'row', alignItems: 'center' },
  group: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  face: {
    width: FACE,
    height: FACE,
    borderWidth: 2,
    borderRadius: FACE / 2,
    borderColor: color.card,
    overflow: 'hidden',
  },
  over: { marginLeft: -10 },
  more: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.bg },
  avatar: { width: FACE - 4, height: FACE - 4 },
  invite: { ...text.bodyName, color: color.blue },
});
