import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from './Row';

interface Props {
  left?: ReactNode;
  name: string;
  chosen: boolean;
  onPress: () => void;
}

/** A row of `Rows` to choose. The chosen one is blue and has a check. */
export const OptionRow = ({ left, name, chosen, onPress }: Props) => (
  <Row left={left} onPress={onPress} role="option" aria-selected={chosen}>
    <Text style={[styles.name, chosen ? styles.chosen : text.row]} numberOfLines={1}>
      {name}
    </Text>
    {chosen && <Check {...icon.small} strokeWidth={2.4} color={color.blue} />}
  </Row>
);

const styles = StyleSheet.create({
  name: { flex: 1 },
  chosen: { ...text.name, color: color.blue },
});
