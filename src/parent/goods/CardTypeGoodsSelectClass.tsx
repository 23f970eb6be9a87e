/*
 * Edits which classes parents may choose from after buying, and how many of them. The switch, the
 * classes and the limit live in local state; the classes are picked in a modal, the limit on a
 * wheel. Only confirm passes them on, as one object, and then goes back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { CommonClassInfoView } from '../../classes/CommonClassInfoView';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { SelfChoice } from './CardTypeGoods';
import { CardTypeGoodsAddClassModal } from './CardTypeGoodsAddClassModal';

interface Props {
  self_choice_class?: SelfChoice;
  card_type_id?: number;
  didChangeFinish?: (setting: { self_choice_class?: SelfChoice }) => void;
}

/**
 * The place of an option is also the limit it stands for, so the wheel's index can be stored as it
 * is. Reordering these or leaving out a number would break that.
 */
const LIMITS = ['0(不限)', '1', '2', '3', '4', '5'];

/** The classes that parents can choose themselves once they have bought a card. */
export default function CardTypeGoodsSelectClass({
  self_choice_class: before = {},
  card_type_id = 0,
  didChangeFinish,
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  // Having any key means on, even with an empty list of classes; an empty object means off.
  const [isOn, setIsOn] = useState(Object.keys(before).length > 0);
  const [classes, setClasses] = useState(before.classes ?? []);
  const [limit, setLimit] = useState(before.limit_class_count ?? 0);

  // Turning the switch either way forgets the classes and the limit.
  function change(isOn: boolean) {
    setIsOn(isOn);
    setClasses([]);
    setLimit(0);
  }
  // The modal gets the present classes to start from. When it gives back nothing, they stay; an
  // empty array is truthy, so it does clear them.
  async function choose() {
    const chosen = await openModal(CardTypeGoodsAddClassModal, { card_type_id, chosen: classes });
    if (chosen) setClasses(chosen);
  }
  // Index 3 is stored as 3 and shown as "3个", while 0 is shown as 不限. A negative index is raised
  // to 0, which means no limit.
  const pickLimit = async () =>
    setLimit(Math.max(0, await chooseOnWheel({ title: '', options: LIMITS, chosen: limit })));
  function confirm() {
    // Off is passed on without self_choice_class. On with no classes still passes an object with
    // both keys, so it counts as on when the page is opened again.
    didChangeFinish?.(isOn ? { self_choice_class: { classes, limit_class_count: limit } } : {});
    goBack();
  }

  return (
    <Page right={<HeaderButton title="确定" onPress={confirm} />}>
      <Scroll>
        <Rows>
          <SwitchRow label="允许家长自主选班" isOn={isOn} onChange={change} />
          {isOn && (
            <PickedRow
              label="限制选班数量"
              value={limit ? `${limit}个` : '不限'}
              onPress={pickLimit}
            />
          )}
        </Rows>
        {isOn && (
          <Card
            title="报名后可被选班级"
            right={
              classes.length > 0 && <ArrowLink title={`${classes.length}个`} onPress={choose} />
            }
          >
            {classes.length ? (
              <View style={styles.classes}>
                {classes.map((one) => (
                  <CommonClassInfoView key={one.id} classInfo={one} />
                ))}
              </View>
            ) : (
              <View style={styles.none}>
                <Button title="选择班级" onPress={choose} />
              </View>
            )}
          </Card>
        )}
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  classes: { gap: 16 },
  none: { paddingVertical: 28, alignItems: 'center' },
});
