/*
 * Edits a list of numbers that its owner holds: nothing is kept here, and each change hands a
 * whole new list to `onChange`. `onSettled` is told apart from that, so that the owner can react
 * to finished numbers instead of every letter. It runs when an input loses focus, even if the text
 * is the same as before, and when a row with a number is removed.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { ask } from '../../common/ask';
import { AddRow } from '../../common/controls/AddRow';
import { Arrow } from '../../common/controls/Arrow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Star } from '../../common/form/FormLabel';

interface Mobile {
  mobile: string;
  relation: string;
}
interface Props {
  /** One at least. */
  required?: boolean;
  /**
   * Rows are known by their place alone, so the order has to stay the same between a change and
   * the next render.
   */
  mobiles: Mobile[];
  onChange: (mobiles: Mobile[]) => void;
  /** A number has been typed, or is gone. */
  onSettled: (mobiles: Mobile[]) => void;
}

/** A student's numbers, each with whose it is. */
export function MobilesCard({ required, mobiles, onChange, onSettled }: Props) {
  const navigation = useNavigation();
  // Copies the list with one row replaced. With `{ relation: '父亲' }` for place 1, the number of
  // that row and all other rows stay as they were.
  const change = (place: number, part: Partial<Mobile>) =>
    onChange(mobiles.with(place, { ...mobiles[place], ...part }));
  async function remove(place: number) {
    if (!(await ask('确认要删除?'))) return;
    // `toSpliced` leaves `mobiles` untouched, which is why the removed row can still be read from
    // it below.
    const rest = mobiles.toSpliced(place, 1);
    onChange(rest);
    // Removing a row that was still empty takes no number away, so nothing has to be settled.
    // `rest` is passed since `mobiles` still holds the removed row until the next render.
    if (mobiles[place].mobile) onSettled(rest);
  }
  return (
    <Rows>
      {mobiles.map(({ mobile, relation }, place) => (
        <Row
          // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells empty rows apart
          key={place}
          left={<RemoveButton label={`删除手机号${place + 1}`} onPress={() => remove(place)} />}
        >
          <CustomButton
            style={styles.relation}
            hideShadowView
            onPress={() =>
              jumpPage(navigation, 'sel_student_mobiles_relation', {
                sel_relation: relation,
                selectedRelation: (chosen) => change(place, { relation: chosen }),
              })
            }
          >
            <Text style={styles.relationText}>
              {required && place === 0 && <Star />}
              {relation || '选择关系'}
            </Text>
            <Arrow />
          </CustomButton>
          <TextInput
            style={[text.row, styles.input]}
            value={mobile}
            placeholder="输入手机号码"
            placeholderTextColor={color.hint}
            accessibilityLabel={`手机号${place + 1}`}
            keyboardType="number-pad"
            onChangeText={(typed) => change(place, { mobile: typed })}
            onBlur={() => onSettled(mobiles)}
          />
        </Row>
      ))}
      <AddRow
        title="添加手机号"
        onPress={() => onChange([...mobiles, { relation: '母亲', mobile: '' }])}
      />
    </Rows>
  );
}

const styles = StyleSheet.create({
  relation: { height: 56, width: 84, gap: 4, flexDirection: 'row', alignItems: 'center' },
  relationText: { ...text.row, color: color.blue },
  input: { flex: 1, minWidth: 0, paddingVertical: 16 },
});
