import { Image, StyleSheet } from 'react-native';

/** What kind of file it is. */
export const FileIcon = ({ uri }: { uri: string }) => (
  <Image source={{ uri, cache: 'force-cache' }} style={styles.icon} />
);

const styles = StyleSheet.create({ icon: { width: 32, height: 32 } });
