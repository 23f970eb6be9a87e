/*
 * Lays out one card of a renewal plan beside the student's picture, in one line for the people,
 * one for the card and up to two for the last words. Everything comes from the item passed in, and
 * no state is kept. The follower, the remaining amount and the last words are left out where their
 * data is missing. FoundItemCell is the same row with the status tag switched on, so both share
 * one layout.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { unitOf } from '../../common/CardCategory';
import { Avatar } from '../../common/controls/Avatar';
import { NameLine } from '../../common/controls/NameLine';
import { Said } from '../../common/controls/Said';
import { Tag } from '../../common/controls/Tag';
import { WithFigures } from '../../common/controls/WithFigures';
import type { RenewPlanItem, RenewStatus } from '../RenewPlan';

/**
 * Keyed by RenewStatus through Record, so a status added to that type does not compile until it
 * has a tag here.
 */
const TAGS: Record<RenewStatus, { title: string; tone: 'orange' | 'blue' | 'grey' }> = {
  waiting: { title: '待续费', tone: 'orange' },
  success: { title: '续报成功', tone: 'blue' },
  fail: { title: '续报失败', tone: 'grey' },
};

/** Where the text of such a row begins. */
export const TEXT_AT = 60;

interface Props {
  item: RenewPlanItem;
  /**
   * Undefined counts as off, so a list that passes only the item draws no tag.
   */
  showStatus?: boolean;
}

/** A card that is to be renewed: whose it is, what is left on it, and what was said last. */
export function RenewPlanItemCell({ item, showStatus }: Props) {
  const { student, student_card, follow_staff, student_activity } = item;
  // A missing count reads as 0: with the unit 课时 the row says 余0课时. If unitOf gives nothing for
  // the category, the amount is left out, as a bare number would not tell what it counts.
  const { card_type, remain_count = 0 } = student_card;
  const unit = unitOf(card_type?.category);
  return (
    <View style={styles.row}>
      <Avatar size={30} uri={student.avatar_uri} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <View style={styles.grow}>
            <NameLine name={student.name}>
              {showStatus && <Tag {...TAGS[item.renew_plan_item.status]} />}
            </NameLine>
          </View>
          {!!follow_staff?.name && (
            <Text style={styles.follower} numberOfLines={1}>
              跟进人：{follow_staff.name}
            </Text>
          )}
        </View>
        <View style={styles.line}>
          <Text style={[text.body, styles.grow]} numberOfLines={1}>
            {card_type?.name}
          </Text>
          {!!unit && <WithFigures style={text.small}>{`余${remain_count}${unit}`}</WithFigures>}
        </View>
        {!!student_activity?.content && <Said lines={2}>{student_activity.content}</Said>}
      </View>
    </View>
  );
}

/** The same where cards of every result stand together. */
export const FoundItemCell = ({ item }: { item: RenewPlanItem }) => (
  <RenewPlanItemCell item={item} showStatus />
);

const styles = StyleSheet.create({
  row: { gap: 10, flexDirection: 'row' },
  texts: { flex: 1 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  grow: { flex: 1 },
  follower: { ...text.caption, maxWidth: '50%', color: color.ink2 },
});
