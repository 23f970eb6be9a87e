/*
 * Shows avatars from 60 down to 24 in size, one of them without a picture, and a person's name
 * beside an avatar.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar } from '../common/controls/Avatar';
import { Card } from '../common/controls/Card';
import { Person } from '../common/controls/Person';

export const Avatars = () => (
  <Card>
    <View style={styles.row}>
      <Avatar size={60} uri="mlocal_image=周" />
      <Avatar size={40} uri="mlocal_image=许" />
      <Avatar size={30} uri="mlocal_image=宋" />
      <Avatar size={24} uri="mlocal_image=陈" />
      <View style={styles.space} />
      <Avatar size={40} uri="mlocal_image=陆" />
      <Avatar size={40} />
    </View>
    <Person of={{ name: '陈思远', avatar_uri: 'mlocal_image=陈' }} />
  </Card>
);

/**
 * The flexible space takes the width left on its line and so pushes the avatars after it to the
 * far end. The negative margin trims 2 from the row above and below.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    marginVertical: -2,
  },
  space: { flex: 1 },
});
