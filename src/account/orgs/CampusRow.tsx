/*
 * Draws one campus as a single pressable row: logo, name, the user's roles there and an arrow. The
 * row does nothing itself on a press but call `onEnter`.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { rolesLine } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import type { OrgEntry } from '../../org/OrgEntry';
import { OrgLogo } from '../../org/OrgLogo';

interface Props {
  org: OrgEntry;
  onEnter: () => void;
}

export function CampusRow({ org: { id, name, logo_uri, roles_name }, onEnter }: Props) {
  // The result may be empty, and then the second line is left out. The `!!` below keeps an empty
  // string from landing directly in the View, where React Native accepts text only inside Text.
  const roles = rolesLine(roles_name);
  return (
    <CustomButton style={styles.row} testID={`org_${id}`} onPress={onEnter}>
      <OrgLogo uri={logo_uri} />
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {name}
        </Text>
        {!!roles && (
          <Text style={text.small} numberOfLines={1}>
            {roles}
          </Text>
        )}
      </View>
      <Arrow />
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 72,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  texts: { flex: 1 },
});
