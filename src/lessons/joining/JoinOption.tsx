import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { NameLine } from '../../common/controls/NameLine';
import { OptionRow } from '../../common/controls/OptionRow';
import { Tag } from '../../common/controls/Tag';

interface Props {
  name?: string;
  /** The campus, when it is another one. */
  org_name?: string;
  /** What is left to pay with. */
  remain: string;
  /** It can't be used; a press tells why. */
  faded?: boolean;
  onPress: () => void;
}

/** A class or a card that a student can join a lesson with. */
export const JoinOption = ({ name = '', org_name, remain, faded, onPress }: Props) => (
  <OptionRow chosen={false} onPress={onPress}>
    <View style={faded && styles.faded}>
      <NameLine name={name}>{!!org_name && <Tag name={org_name} tone="blue" />}</NameLine>
      {!!remain && <Text style={styles.remain}>{remain}</Text>}
    </View>
  </OptionRow>
);

const styles = StyleSheet.create({
  faded: { opacity: 0.5 },
  remain: { ...text.small, color: color.ink2 },
});
