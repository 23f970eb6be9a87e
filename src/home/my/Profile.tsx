/*
 * Draws the user's name, roles and avatar as one large button that opens the page for editing
 * their details. Everything it is given may be absent, and a missing name or an empty line of
 * roles leaves no gap behind.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { rolesLine } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';

interface Props {
  name?: string;
  avatar_uri?: string;
  roles?: string[];
}

/** Who the user is in this org. */
export function Profile({ name, avatar_uri, roles }: Props) {
  // Worked out before the markup, because an empty line must drop its Text altogether.
  const line = rolesLine(roles);
  return (
    <CustomButton style={styles.profile} onPress={() => pushPage('user_info_edit')}>
      <View style={styles.texts}>
        {!!name && (
          <Text style={text.ownName} numberOfLines={1}>
            {name}
          </Text>
        )}
        {!!line && <Text style={styles.roles}>{line}</Text>}
      </View>
      <View style={styles.ring}>
        <Avatar size={60} uri={avatar_uri} />
      </View>
    </CustomButton>
  );
}

/**
 * The ring's margin of -2 cancels its padding of 2, so the rim takes no extra room in the row.
 * With the avatar it measures 60 + 2 × 2 = 64, and half of that is the radius of 32.
 */
const styles = StyleSheet.create({
  profile: {
    paddingHorizontal: space.text,
    paddingTop: 24,
    paddingBottom: 28,
    gap: 16,
    flexDirection: 'row',
    alignItems: 'center',
  },
  texts: { flex: 1, gap: 4 },
  roles: { ...text.body, color: color.ink2 },
  ring: { margin: -2, padding: 2, borderRadius: 32, backgroundColor: color.card },
});
