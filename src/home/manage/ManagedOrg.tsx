/*
 * Draws the name of the org and the user's roles in it, each cut to one line; the roles come as a
 * single string and are split at the spaces before rolesLine joins them for display.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString, rolesLine } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import type { LocalOrg } from '../../app/Org';
import { Text } from '../../app/Text';

/** The org that the tab is about, on the white of the header. */
export const ManagedOrg = ({ org: { name, user_role } }: { org: LocalOrg }) => (
  <View style={styles.ground}>
    <View style={[layout.column, styles.texts]}>
      <Text style={text.ownName} numberOfLines={1}>
        {name}
      </Text>
      <Text style={styles.roles} numberOfLines={1}>
        {LocalizedString('我的角色')}:{rolesLine(user_role?.split(' '))}
      </Text>
    </View>
  </View>
);

/**
 * In roles, the colour has to follow the spread, or a colour in text.body would win.
 */
const styles = StyleSheet.create({
  ground: { marginBottom: 4, backgroundColor: color.card },
  texts: { paddingHorizontal: space.text, paddingBottom: 24, gap: 4 },
  roles: { ...text.body, color: color.ink2 },
});
