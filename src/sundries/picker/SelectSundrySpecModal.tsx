/*
 * Lets the user pick one value per attribute, asks for the stock of that combination and puts it
 * into the cart. The choice is an array that is replaced on each change, and its identity ties
 * replies and failures to the choice they belong to. Only when the reply for the present choice is
 * there can the count be changed. Changes go to the sheet's own items and to the caller together.
 */
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import {
  ActivityIndicator,
  type GestureResponderEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { Glide } from '../../app/Glide';
import { IconButton } from '../../app/IconButton';
import { color, radius, space, text } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { Text } from '../../app/Text';
import { type Closable, useModal, useOpened } from '../../app/useModal';
import { ActionChip } from '../../common/controls/ActionChip';
import { Choices } from '../../common/controls/Choices';
import { Stepper } from '../../common/controls/Stepper';
import { ParabolicBase } from '../../common/flight/ParabolicBase';
import { useLoad } from '../../common/load/useLoad';
import { CommonKeyboardInputModal } from '../../common/sheet/CommonKeyboardInputModal';
import { useCloseOn } from '../../common/sheet/useModalData';
import { StockText } from '../StockText';
import type { Sundry } from '../Sundry';
import { getSundryInstanceStockCount } from '../SundryApi';
import type { SundryCartItem } from '../SundrySelection';
import { type Goal, useBalls } from './useBalls';
import { cartItemOf, countIn, withCount } from './withCount';

interface Props extends Closable {
  sundry: Sundry;
  selectSundries: SundryCartItem[];
  onChange: (items: SundryCartItem[]) => void;
  /** Where the balls fly. */
  goal: Goal;
}

/** Goods in a colour and a size: what is there of them, and how many are in the cart. */
export function SelectSundrySpecModal({ sundry, selectSundries, onChange, goal, close }: Props) {
  const { title, unit, stock: isCounted, sundry_attributes: attributes = [] } = sundry;
  const { leaving, gone } = useOpened();
  const openModal = useModal();
  const { height } = useWindowDimensions();
  const { sky, fly } = useBalls(goal);
  // The caller's items are handed over once, so the sheet keeps its own to count on from.
  const [items, setItems] = useState(selectSundries);

  // Starts with the first value of each attribute, which therefore needs at least one.
  const [chosen, setChosen] = useState(() =>
    attributes.map(({ sundry_attribute_values: [first] }) => first.id),
  );
  // Holds the very array whose request failed, so that a late failure of an earlier choice doesn't
  // offer a retry for the present one.
  const [failed, setFailed] = useState<number[]>();
  // Asks for one or two values; for goods with a single attribute the second parameter is left out
  // altogether.
  const { data, query, error, reload } = useLoad(
    (loading, [first, second]) =>
      getSundryInstanceStockCount(
        {
          sundry_id: sundry.id,
          sundry_attribute_value_1: first,
          ...(second && { sundry_attribute_value_2: second }),
        },
        loading,
      ),
    { again: false, query: chosen },
  );
  useCloseOn(error);
  // Nothing is drawn before the first reply. Later the old data stays, and the sheet remains while
  // the next choice loads.
  if (!data) return null;

  /** What is shown belongs to the present choice; the reply to an earlier one counts no more. */
  const found = query === chosen ? data : undefined;
  // The same array goes into the state and into the request; a copy in one of them would never
  // match, and the wait would not end.
  async function ask(next: number[]) {
    setChosen(next);
    setFailed(undefined);
    if (!(await reload(next, false))) setFailed(next);
  }
  // A tap on the value already chosen asks nothing. The copy made by with gives the new choice an
  // identity of its own.
  const choose = (place: number, id: number) => id !== chosen[place] && ask(chosen.with(place, id));

  // The titles follow the order of the attributes, not that of the taps, as in 酒红, 140 for colour
  // and size.
  const titles = attributes.flatMap(({ sundry_attribute_values: values }, place) =>
    values.filter(({ id }) => id === chosen[place]).map((one) => one.title),
  );
  // Undefined while the stock is being asked for, and also when the reply names no instance for
  // this combination.
  const instance_id = found?.sundry_instance_id;
  const count = countIn(items, instance_id);
  // Takes the new count itself, not a difference. Without an instance there is nothing to book the
  // goods on, so nothing happens.
  function change(next: number) {
    if (!instance_id) return;
    const all = withCount(items, cartItemOf(sundry, instance_id, titles), next);
    setItems(all);
    onChange(all);
  }
  function add(event: GestureResponderEvent) {
    change(count + 1);
    fly(event);
  }
  // Leaving the keyboard without an answer puts the old count back in.
  const type = async () =>
    change((await openModal(CommonKeyboardInputModal, { count, placeholder: COUNT })) ?? count);

  // The foot has three states. With a reply it shows the stepper, the button to add, or neither if
  // there is no such instance; after a failure a retry, which copies the choice so that it counts
  // as a new one; otherwise the spinner. The modal is reported gone only when the card has faded
  // out.
  return (
    <ModalFrame leaving={leaving} onBack={close} onBeside={close}>
      <View ref={sky} style={styles.room} collapsable={false} pointerEvents="box-none">
        <Glide
          fade
          from={0}
          to={leaving ? 0 : 1}
          ms={150}
          onEnd={() => leaving && gone()}
          style={[styles.card, { maxHeight: height * 0.7 }]}
        >
          <View style={styles.top}>
            <Text style={[text.sheetTitle, styles.title]}>{title}</Text>
            <IconButton icon={X} label="关闭" onPress={close} />
          </View>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.attributes}>
            {attributes.map(({ id, title, sundry_attribute_values: values }, place) => (
              <View key={id} style={styles.attribute}>
                <Text style={text.small}>{title}</Text>
                <Choices
                  options={values.map((one) => ({ id: one.id, name: one.title }))}
                  chosen={chosen[place]}
                  onPress={(value) => choose(place, value)}
                />
              </View>
            ))}
          </ScrollView>
          <View style={styles.foot}>
            <View style={styles.stock}>
              {isCounted && found && <StockText unit={unit} {...found} />}
            </View>
            {found ? (
              instance_id &&
              (count ? (
                <Stepper
                  name={title}
                  count={count}
                  onPlus={add}
                  onMinus={() => change(count - 1)}
                  onCount={type}
                />
              ) : (
                <ActionChip title="添加" onPress={add} />
              ))
            ) : failed === chosen ? (
              <ActionChip quiet title="重试" onPress={() => ask([...chosen])} />
            ) : (
              <ActivityIndicator color={color.blue} />
            )}
          </View>
        </Glide>
        <ParabolicBase />
      </View>
    </ModalFrame>
  );
}

/**
 * Also the placeholder on the page, so that typing a count looks the same in both places.
 */
export const COUNT = '输入购买数量';

/**
 * The scroll view doesn't grow, so the card is only as tall as its attributes need, and the foot's
 * minimum height steadies it while its content changes.
 */
const styles = StyleSheet.create({
  room: { flex: 1, padding: space.inside, alignItems: 'center', justifyContent: 'center' },
  card: { width: '100%', maxWidth: 400, borderRadius: radius.sheet, backgroundColor: color.card },
  top: { paddingLeft: space.inside, paddingRight: 8, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, marginVertical: 16 },
  scroll: { flexGrow: 0 },
  attributes: { paddingHorizontal: space.inside, paddingBottom: 8, gap: 16 },
  attribute: { gap: 8 },
  foot: {
    minHeight: 64,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  stock: { flex: 1 },
});
