/*
 * Shows a label, perhaps with a note, beside a switch whose state the caller keeps. A surrounding
 * Fixed locks the switch.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { CommonSwitch } from '../controls/CommonSwitch';
import { Row } from '../controls/Row';
import { Fixed } from '../load/Fixed';

interface Props {
  label: string;
  /** What it does, on a second line. */
  note?: string;
  isOn?: boolean;
  /**
   * Can only lock further: false doesn't free a switch that Fixed locks.
   */
  disabled?: boolean;
  /**
   * Must store the new state and pass it back as isOn.
   */
  onChange: (isOn: boolean) => void;
}

/** A row of a form or of settings that is on or off. */
export const SwitchRow = ({ label, note, isOn, disabled, onChange }: Props) => (
  <Row height={note ? 72 : 56}>
    <View style={styles.texts}>
      <Text style={text.row}>{LocalizedString(label)}</Text>
      {!!note && <Text style={text.small}>{LocalizedString(note)}</Text>}
    </View>
    <CommonSwitch
      label={LocalizedString(label)}
      isOn={isOn}
      disabled={use(Fixed) || disabled}
      onValueChange={onChange}
    />
  </Row>
);

/**
 * Takes the width that the switch leaves, which keeps the switch at the end.
 */
const styles = StyleSheet.create({ texts: { flex: 1, paddingVertical: 12 } });
