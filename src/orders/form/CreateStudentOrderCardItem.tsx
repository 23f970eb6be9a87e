/*
 * Draws one purchase in a form: its name, facts and subtotal, on a card that slides aside to be
 * deleted. SlideView passes down isClosed, which the card's press asks first, so that a tap on an
 * opened card doesn't lead to the editor. With order given, the card also offers the achievement
 * type and a row for the classes; without it both are left out. It keeps no state and reports each
 * action through its callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { layout, space } from '../../app/look';
import { PickedRow } from '../../common/form/PickedRow';
import { AchievementTypeChip } from '../AchievementTypeChip';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { pricesOf } from '../OrderSpecUtils/prices';
import { purchaseFacts } from '../OrderSpecUtils/purchaseFacts';
import { getaAllocateClassesName, namesOf } from '../OrderSpecUtils/texts';
import { PurchaseFacts } from '../PurchaseFacts';
import type { AchievementType } from '../StudentOrder';
import { Subtotal } from '../Subtotal';
import { CardTop } from './CardTop';
import { SlideView } from './SlideView';

interface Props {
  item: OrderCardItem;
  /**
   * Called from the card as a whole, after isClosed has agreed, and directly from the edit label
   * in the top line.
   */
  clickEdit: () => void;
  /**
   * Goes to SlideView as its onRemove; taking the item off the list is up to the owner.
   */
  removeItem: () => void;
  /** Only an order knows what it won and which classes it leads to: a request for payment doesn't. */
  order?: {
    changeAchievementType: (type: AchievementType) => void;
    clickAllocateClass: () => void;
  };
}

/** Something for a card in the form of an order. Swiped to the left, it can be deleted. */
export const CreateStudentOrderCardItem = ({ item, clickEdit, removeItem, order }: Props) => (
  <SlideView onRemove={removeItem}>
    {(isClosed) => (
      <>
        <CustomButton role="group" style={styles.body} onPress={() => isClosed() && clickEdit()}>
          <CardTop name={namesOf(item)} onEdit={clickEdit}>
            {order && (
              <AchievementTypeChip
                type={item.achievement_type}
                mayOpen={isClosed}
                onChange={order.changeAchievementType}
              />
            )}
          </CardTop>
          <PurchaseFacts lines={purchaseFacts(item, !!order)} />
          <Subtotal prices={pricesOf(item)} />
        </CustomButton>
        {order && (
          <>
            <View style={styles.line} />
            <PickedRow
              label="分班"
              value={getaAllocateClassesName(item.selectClasses)}
              placeholder="请选择班级"
              onPress={order.clickAllocateClass}
            />
          </>
        )}
      </>
    )}
  </SlideView>
);

/**
 * The line is inset by the same space as the body, so it starts and ends level with the text above
 * it.
 */
const styles = StyleSheet.create({
  body: { paddingHorizontal: space.inside, paddingTop: 16, paddingBottom: 14 },
  line: { ...layout.hairline, marginHorizontal: space.inside },
});
