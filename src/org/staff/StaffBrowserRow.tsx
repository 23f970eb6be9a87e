/*
 * Draws one row of a list that mixes people and orgs, branching on `item.type`. A person gets an
 * avatar and, if `role_desc` is filled, a second line; an org gets a logo only when it has one,
 * and an arrow at the end. Presses are not handled here.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { OrgLogo } from '../OrgLogo';
import type { StaffRow } from '../StaffMember';

/** A member of staff, or an org with staff of its own. */
export const StaffBrowserRow = ({ item }: { item: StaffRow }) => (
  <View style={styles.row}>
    {item.type !== 'org' && <Avatar size={40} uri={item.avatar_uri} />}
    {item.type === 'org' && !!item.logo_uri && <OrgLogo uri={item.logo_uri} />}
    <View style={styles.texts}>
      <Text style={text.name} numberOfLines={1}>
        {getUserNameStr(item)}
      </Text>
      {item.type !== 'org' && !!item.role_desc && (
        <Text style={text.small} numberOfLines={1}>
          {item.role_desc}
        </Text>
      )}
    </View>
    {item.type === 'org' && <Arrow />}
  </View>
);

/**
 * The minimum height equals the avatar's size, so an org without a logo still fills 40.
 */
const styles = StyleSheet.create({
  row: { minHeight: 40, gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
