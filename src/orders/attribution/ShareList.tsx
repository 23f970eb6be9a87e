/*
 * Draws one row per person with a remove button, a name and a number field, and a last row for
 * adding people. It keeps no list of its own: removing, typing and choosing each build a new array
 * and give it to onChange, and the parent passes back what is to be shown. That lets the parent
 * rewrite the numbers, as an even split does, with `fixed` locking the fields meanwhile.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { useModal } from '../../app/useModal';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { AddRow } from '../../common/controls/AddRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import type { OrgMember } from '../../org/OrgMember';
import { SelectMembersModal } from './SelectMembersModal';

/** Somebody with what is typed for them. */
export interface Share extends OrgMember {
  /**
   * Text as it stands in the field; '' means nothing has been entered and shows the placeholder.
   */
  typed: string;
}
interface Props {
  shares: Share[];
  onChange: (shares: Share[]) => void;
  unit: string;
  placeholder: string;
  max: number;
  /** The numbers follow from something else. */
  fixed?: boolean;
}

/** Those whom a sale is credited to, each with their number. */
export function ShareList({ shares, onChange, unit, placeholder, max, fixed }: Props) {
  const openModal = useModal();
  // The default '' comes before the spread, so a member who already carries `typed` keeps it and a
  // new one starts empty. A dismissed modal changes nothing, whereas an empty array is truthy and
  // clears the list.
  async function choose() {
    const members = await openModal(SelectMembersModal, { chosen: shares });
    if (members) onChange(members.map((member) => ({ typed: '', ...member })));
  }
  return (
    <Rows>
      {shares.map((share, place) => {
        const name = getUserNameStr(share);
        return (
          <Row
            key={share.id}
            left={
              <RemoveButton
                label={`删除${name}`}
                onPress={() => onChange(shares.toSpliced(place, 1))}
              />
            }
          >
            <Text style={[text.name, styles.name]} numberOfLines={1}>
              {name}
            </Text>
            <TextInput
              style={[
                text.row,
                styles.input,
                !!share.typed && text.dayFigure,
                fixed && styles.fixed,
              ]}
              value={share.typed}
              editable={!fixed}
              accessibilityLabel={`${name}${unit}`}
              placeholder={placeholder}
              placeholderTextColor={color.hint}
              keyboardType="decimal-pad"
              returnKeyType="done"
              onChangeText={(raw) => {
                // Cleaned to two decimals first, then held against `max`; 12.345 typed as a
                // percentage ends up as 12.34.
                const typed = isEqualMaxValue(qxNumberRegex(raw, 2), max);
                // with() copies the array instead of writing into the parent's state, and
                // spreading `share` keeps the person's other fields.
                onChange(shares.with(place, { ...share, typed }));
              }}
            />
            <Text style={text.small}>{unit}</Text>
          </Row>
        );
      })}
      <AddRow title="添加归属人" onPress={choose} />
    </Rows>
  );
}

/**
 * `fixed` stands last in the input's style list, so its muted colour wins over the figure's colour
 * when the numbers can't be edited.
 */
const styles = StyleSheet.create({
  name: { maxWidth: 160, flexShrink: 1 },
  input: { flex: 1, minWidth: 88, paddingVertical: 16, textAlign: 'right' },
  fixed: { color: color.mute },
});
