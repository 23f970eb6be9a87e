/*
 * Lists the given prices as rows, with a remove button on the left and an edit icon on the right
 * where `menu` names them, and a last row to add one. It keeps no state: a press only calls the
 * matching optional callback, so whoever owns `specs` has to change the array and render again.
 */
import SquarePen from 'lucide-react-native/icons/square-pen';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { icon } from '../../app/look';
import { AddRow } from '../../common/controls/AddRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import type { CardTypeSpec } from '../CardType';
import { SpecTexts } from './SpecTexts';

interface Props<Spec> {
  /**
   * Rows are keyed by `id`. One without an id is keyed by its place, `new 2` for the third, so
   * removing an earlier row gives it another key.
   */
  specs: Spec[];
  /** What can be done to each. */
  menu?: ('edit' | 'delete')[];
  /**
   * Left out, the add row is shown, whereas edit and delete stay away until `menu` lists them.
   */
  hiddenAddBtn?: boolean;
  onDeleteSpec?: (spec: Spec) => void;
  onEditSpec?: (spec: Spec) => void;
  onAddSpec?: () => void;
}

/** The prices of a card type. New ones of goods have no id yet. */
export const CardTypeDetailSpecView = <Spec extends Partial<CardTypeSpec>>({
  specs,
  menu = [],
  hiddenAddBtn,
  ...on
}: Props<Spec>) => (
  <Rows>
    {specs.map((spec, place) => (
      <Row
        key={spec.id ?? `new ${place}`}
        left={
          menu.includes('delete') && (
            <RemoveButton label="删除" onPress={() => on.onDeleteSpec?.(spec)} />
          )
        }
      >
        <View style={styles.texts}>
          <SpecTexts spec={spec} />
        </View>
        {menu.includes('edit') && (
          <View style={styles.edit}>
            <IconButton
              icon={SquarePen}
              look={icon.small}
              label="编辑"
              onPress={() => on.onEditSpec?.(spec)}
            />
          </View>
        )}
      </Row>
    ))}
    {!hiddenAddBtn && <AddRow title="添加收费标准" onPress={() => on.onAddSpec?.()} />}
  </Rows>
);

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 14 },
  edit: { marginRight: -12 }, // its icon ends where the text ends
});
