import { StyleSheet } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color, text } from '../app/look';
import { Text } from '../app/Text';

interface Props {
  title: string;
  look?: typeof text.tab;
  tint?: string;
  onPress: () => void;
}

/** Something that can be done, as no more than its name in the middle of the page. */
export const TextLink = ({ title, look = text.tab, tint = color.blue, onPress }: Props) => (
  <CustomButton style={styles.link} hideShadowView onPress={onPress}>
    <Text style={[look, { color: tint }]}>{title}</Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  link: { height: 44, paddingHorizontal: 20, alignSelf: 'center', justifyContent: 'center' },
});
