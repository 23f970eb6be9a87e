/*
 * Lets the user tick card types, grouped by category, and saves them as those that can book a
 * class. The loaded types are joined with the deleted ones among the given, then cut down to the
 * categories that the class takes. The ticks are ids in `chosen`; they reach the rows through the
 * `Chosen` context. Submitting reads the class once more, merges its present types with the ticks,
 * posts the result and then goes back.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { createContext, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../app/api';
import { color, layout, space, text } from '../app/look';
import { useGoBack } from '../app/navigation';
import { Page } from '../app/Page';
import { Picture } from '../app/Picture';
import { Text } from '../app/Text';
import type { CardType } from '../cards/CardType';
import { requestOrgCardTypes } from '../cards/CardTypeApi';
import type { CardCategory } from '../common/CardCategory';
import { CheckDisc } from '../common/controls/CheckDisc';
import { HeaderButton } from '../common/controls/HeaderButton';
import { keepTheirChoice } from '../common/form/keepTheirs';
import { useSubmit } from '../common/form/useSubmit';
import { List } from '../common/list/List';
import { useRow } from '../common/list/useRow';
import { Loaded } from '../common/load/Loaded';
import { useLoad } from '../common/load/useLoad';
import { getClasseDetail } from './ClassPageApi';
import { requestChangeAppointmentCardTypes } from './ClassSettingApi';

/**
 * The order here is the order of the sections on the page.
 */
const CATEGORIES: [CardCategory, string][] = [
  ['class_hour', '按课时'],
  ['duration', '按时段'],
  ['fee', '按金额'],
];
const idOf = ({ id }: CardType) => id;

interface Props {
  class_id?: number;
  /** What the class takes. */
  support_card_categories?: CardCategory[];
  /**
   * The types in use when the page was opened. They set the first ticks and are what `submit`
   * later compares with.
   */
  usable_card_types?: CardType[];
}

/** Chooses whose holders can book the lessons of a class. */
export default function SelAppointmentClassCardType({
  class_id = 0,
  support_card_categories = [],
  usable_card_types = [],
}: Props) {
  const goBack = useGoBack();
  // This holds ids of types that get no row, too. If a class takes `class_hour` alone, a given
  // `fee` card stays in `chosen` and is submitted unless the merge drops it.
  const [chosen, setChosen] = useState(() => usable_card_types.map(idOf));
  const reply = useLoad(
    async (loading) => {
      const { card_types = [] } = await requestOrgCardTypes({}, loading);
      // Deleted types are added from the given ones so that they can still be seen and unticked.
      // The others aren't added, since they would stand twice if the reply has them.
      const all = [...card_types, ...usable_card_types.filter(({ deleted }) => deleted)];
      // Categories without a card type are dropped, so no header stands over nothing. If none is
      // left, the list shows its empty picture.
      return CATEGORIES.filter(([category]) => support_card_categories.includes(category))
        .map(([category, title]) => ({
          title,
          rows: all.filter((one) => one.category === category),
        }))
        .filter(({ rows }) => rows.length);
    },
    { again: false },
  );

  // Builds a new array each time; changing the old one in place would not make React draw the
  // ticks again.
  const toggle = ({ id }: CardType) =>
    setChosen(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]);
  const Row = useRow(CardTypeOption, toggle, { textAt: 52 });

  const submit = useSubmit(async () => {
    // The class may have changed since the page was opened, so its present card types are fetched
    // just before saving.
    const { class: of } = await getClasseDetail({ class_id }, LOADING);
    const [given, now] = [usable_card_types, of?.usable_card_types ?? []].map((all) =>
      all.map(idOf),
    );
    // The merge gets the ticks, the types at opening and the present ones. With all three, a type
    // that was changed elsewhere in the meantime can be told from one that was ticked or unticked
    // here.
    const card_type_ids = keepTheirChoice(chosen, given, now, Number);
    await requestChangeAppointmentCardTypes({ class_id, card_type_ids });
    goBack();
  });

  // The button appears once there are sections, so nothing can be submitted before the load is
  // done or when there is nothing to choose.
  return (
    <Page right={!!reply.data?.length && <HeaderButton title="提交" onPress={submit} />}>
      <Loaded {...reply}>
        {(sections) => (
          <Chosen value={chosen}>
            <List
              sections={sections}
              id={idOf}
              row={Row}
              header={Category}
              empty={<Picture icon={Inbox} text="暂无可选择课卡" />}
            />
          </Chosen>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Rows are given just their `item`, so the ticks come to them this way: a new `value` redraws each
 * `CheckDisc` that reads it.
 */
const Chosen = createContext<number[]>([]);

const Category = ({ title }: { title: string }) => (
  <View style={styles.ground}>
    <Text style={[layout.column, styles.category]}>{title}</Text>
  </View>
);

const CardTypeOption = ({ item: { id, name, deleted } }: { item: CardType }) => (
  <View style={styles.option}>
    <CheckDisc on={use(Chosen).includes(id)} />
    <Text style={text.row}>
      {name}
      {deleted && <Text style={styles.deleted}>（已删除）</Text>}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  category: { ...text.small, lineHeight: 35, paddingHorizontal: space.text },
  option: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  deleted: { color: color.amber },
});
