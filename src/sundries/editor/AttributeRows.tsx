/*
 * Lists the attributes of goods and lets them be added, edited and removed. The list belongs to
 * the parent: changes go up through `onChange` as functions of the latest list, because the edit
 * page answers long after it was opened. For what is stored already the server is asked first, and
 * only then does the page open or the question appear.
 */
import { useNavigation } from '@react-navigation/native';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import type { SetStateAction } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { icon, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Tag } from '../../common/controls/Tag';
import { requestPreAddSundryAttribute, requestPreEditOrDeleteSundryAttribute } from '../SundryApi';
import type { EditedAttribute } from './EditedAttribute';

interface Props {
  /** Of goods that are stored already. */
  sundry_id?: number;
  attributes: EditedAttribute[];
  /**
   * Takes a function as well as a list, so that late answers build on the list as it is by then.
   */
  onChange: (change: SetStateAction<EditedAttribute[]>) => void;
}

/** The attributes of goods, such as colour and size. The school says which may still be changed. */
export function AttributeRows({ sundry_id, attributes, onChange }: Props) {
  const navigation = useNavigation();
  // The callback goes along as a parameter of the page, which calls it on confirming.
  const open = (attribute: Partial<EditedAttribute>, didUpdate: (done: EditedAttribute) => void) =>
    jumpPage(navigation, 'add_edit_sundry_attribute', { attribute, didUpdate });

  async function add() {
    // Two is also as many as `goodsByKind` reads when it builds the rows to tick.
    if (attributes.length >= 2) return toast('最多添加两个规格属性');
    // Awaited before opening: if the request throws, the page stays shut. New goods have no id and
    // skip it.
    if (sundry_id) await requestPreAddSundryAttribute({ sundry_id });
    open({}, (done) => onChange((all) => [...all, done]));
  }
  async function edit(attribute: EditedAttribute) {
    // Finds the attribute by identity, since one that is not stored has no id. It must therefore
    // hold the very object from the list, not the copy with rights that the page is given below.
    const replace = (done: EditedAttribute) =>
      onChange((all) => all.map((one) => (one === attribute ? done : one)));
    // Not stored yet, so there are no rights to ask for.
    if (!attribute.id) return open(attribute, replace);
    const { sundry_attribute } = await requestPreEditOrDeleteSundryAttribute({
      sundry_attribute_id: attribute.id,
    });
    // Rights by value id. Without values in the reply the map is empty and the attribute opens as
    // it is.
    const rights = new Map(
      sundry_attribute.sundry_attribute_values?.map(({ id, ...may }) => [id, may]),
    );
    // Values added in the form have no id and pass through unchanged. For the others, all fields
    // of the reply except the id are laid over the value.
    const sundry_attribute_values = attribute.sundry_attribute_values?.map((one) =>
      one.id && rights.has(one.id) ? { ...one, ...rights.get(one.id) } : one,
    );
    open({ ...attribute, sundry_attribute_values }, replace);
  }
  // Permission comes before the question, so nobody confirms a removal that is then refused. An
  // attribute without an id needs only the question.
  async function remove(attribute: EditedAttribute) {
    if (attribute.id) {
      const { sundry_attribute } = await requestPreEditOrDeleteSundryAttribute({
        sundry_attribute_id: attribute.id,
      });
      if (!sundry_attribute.can_delete) return toast(sundry_attribute.error_msg ?? '');
    }
    if (!(await ask('确认要删除该规格属性?'))) return;
    // Takes it off the list in the form; the goods themselves change when the form is saved.
    onChange((all) => all.filter((one) => one !== attribute));
  }

  return (
    <Rows>
      {attributes.map((attribute) => {
        const { id, title, sundry_attribute_values: values = [] } = attribute;
        return (
          <Row
            key={id ?? title}
            height={72}
            left={<RemoveButton label={`删除${title}`} onPress={() => remove(attribute)} />}
          >
            <View style={styles.texts}>
              <Text style={text.name}>{title}</Text>
              <View style={styles.values}>
                {values.map((one) => (
                  <Tag key={one.title} tone="grey" name={one.title} />
                ))}
              </View>
            </View>
            <View style={styles.edit}>
              <IconButton
                icon={Pencil}
                look={icon.small}
                label={`编辑${title}`}
                onPress={() => edit(attribute)}
              />
            </View>
          </Row>
        );
      })}
      <Row left={<Plus {...icon.row} />} onPress={add}>
        <Text style={text.row}>添加规格属性</Text>
        <Text style={text.small}>(如颜色、尺寸等)</Text>
      </Row>
    </Rows>
  );
}

const styles = StyleSheet.create({
  edit: { marginRight: -12 }, // the icon alone takes up room
  texts: { flex: 1, paddingVertical: 12, gap: 8 },
  values: { gap: 6, flexDirection: 'row', flexWrap: 'wrap' },
});
