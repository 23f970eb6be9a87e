import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from './CommonBottomSheet';

interface Props extends Closable {
  title: string;
  words: string;
}

/** Something to read, such as an explanation. What must be read is told by `tell`. */
export const TextSheet = ({ title, words }: Props) => (
  <CommonBottomSheet title={title}>
    <Text style={styles.words}>{words}</Text>
  </CommonBottomSheet>
);

const styles = StyleSheet.create({
  words: { ...text.body, paddingHorizontal: space.inside, paddingBottom: space.inside },
});
