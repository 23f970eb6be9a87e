import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../controls/Arrow';
import { Row } from '../controls/Row';
import { Fixed } from '../load/Fixed';
import { FormLabel, type FormLabelProps } from './FormLabel';
import { useHintLook } from './useHintLook';

interface Props extends FormLabelProps {
  value?: string;
  /** Shown while nothing has been picked. */
  placeholder?: string;
  /** In place of a text: a picture. */
  children?: ReactNode;
  /** Opens the picker. Left out, the value stands as it is. */
  onPress?: () => void;
  /** In its place for a setting, which some may only read. */
  onPick?: () => void;
}

/** A row of a form that is picked. */
export function PickedRow({
  label,
  note,
  required,
  value,
  placeholder,
  children,
  onPick,
  onPress = use(Fixed) ? undefined : onPick,
}: Props) {
  const hintLook = useHintLook(placeholder);
  return (
    <Row onPress={onPress}>
      <FormLabel label={label} note={note} required={required} />
      <View style={styles.value}>
        {children || (
          <Text style={[text.row, styles.text, !value && hintLook]} numberOfLines={2}>
            {value || LocalizedString(placeholder)}
          </Text>
        )}
      </View>
      {onPress && <Arrow />}
    </Row>
  );
}

const styles = StyleSheet.create({
  value: { flex: 1, minWidth: 96, paddingVertical: 8, alignItems: 'flex-end' },
  text: { textAlign: 'right' },
});
