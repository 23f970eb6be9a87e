import { Image, StyleSheet, View } from 'react-native';

/** The icon of an account's kind. One without an icon keeps its place. */
export const AccountIcon = ({ uri }: { uri?: string }) =>
  uri ? (
    <Image style={styles.icon} source={{ uri, cache: 'force-cache' }} />
  ) : (
    <View style={styles.icon} />
  );

const styles = StyleSheet.create({ icon: { width: 22, height: 22 } });
