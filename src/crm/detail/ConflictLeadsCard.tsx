/*
 * Draws a tinted warning card with one block for each conflicting lead: avatar, name, numbers and,
 * if given, who follows them. It holds no state and does not check for an empty list, so the
 * caller has to leave it out when there are no conflicts. Each number is the key of its line and
 * must therefore occur once per lead; one with a relation gets it in brackets after the number.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { drawEach } from '../../common/list/drawEach';
import type { ConflictLeads } from '../LeadsDetailInfo';

/** Warns of other leads with one of the same numbers. */
export const ConflictLeadsCard = ({ leads }: { leads: ConflictLeads[] }) => (
  <View style={styles.card}>
    <View style={styles.top}>
      <TriangleAlert size={18} strokeWidth={2} color={color.absent} />
      <Text style={styles.title}>手机号重复</Text>
    </View>
    {drawEach(leads, ({ student, mobiles = [], follower_desc }, place) => (
      <>
        {place > 0 && <View style={styles.between} />}
        <View style={styles.lead}>
          <Avatar size={40} uri={student?.avatar_uri} />
          <View style={styles.texts}>
            <Text style={text.name} numberOfLines={1}>
              {student?.name}
            </Text>
            {mobiles.map(({ mobile, relation }) => (
              <Text key={mobile} style={text.small}>
                {relation ? `${mobile} (${relation})` : mobile}
              </Text>
            ))}
            {!!follower_desc && <Text style={styles.follower}>{follower_desc}</Text>}
          </View>
        </View>
      </>
    ))}
  </View>
);

/**
 * The divider's colour is the warning colour with two hex digits of alpha appended: 26 is 38 of
 * 255, about 15 percent. This works only while color.absent is written as a six-digit hex colour.
 */
const styles = StyleSheet.create({
  card: {
    ...layout.card,
    paddingHorizontal: space.inside,
    paddingTop: 14,
    paddingBottom: 16,
    gap: 10,
    backgroundColor: color.absentTint,
  },
  top: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  title: { ...text.tabName, color: color.absent },
  between: { ...layout.hairline, marginBottom: 10, backgroundColor: `${color.absent}26` },
  lead: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1 },
  follower: { ...text.small, marginTop: 4, color: color.absent },
});
