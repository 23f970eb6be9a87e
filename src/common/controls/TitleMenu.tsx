import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from './DownMark';

interface Props {
  name: string;
  onPress: () => void;
}

/** A header's title that opens what else the page can show. It stands in the `middle`. */
export const TitleMenu = ({ name, onPress }: Props) => (
  <CustomButton style={styles.title} hideShadowView onPress={onPress}>
    <Text style={text.header} numberOfLines={1} role="heading">
      {name}
    </Text>
    <DownMark />
  </CustomButton>
);

const styles = StyleSheet.create({
  title: {
    height: 44,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
