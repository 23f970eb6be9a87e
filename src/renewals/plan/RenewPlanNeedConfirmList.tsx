/*
 * Lets renewed cards be confirmed one by one or all at once. The paged list holds the rows, and a
 * set beside it holds the ids of those loaded but not yet confirmed. Loading works out the page to
 * ask for from the size of that set, and confirming shrinks it. Rows reach confirm through a
 * context, as RenewedRow takes only its item.
 */
import { createContext, use, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { unitOf } from '../../common/CardCategory';
import { ActionChip } from '../../common/controls/ActionChip';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Phrases } from '../../common/controls/Phrases';
import { Tag } from '../../common/controls/Tag';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { idOf, type RenewPlanItem } from '../RenewPlan';
import {
  confirmAllRenewPlanItem,
  getRenewPlanNeedConfirmList,
  updateRenewPlanItem,
} from '../RenewPlanApi';

interface Props {
  renew_plan_id?: number;
  /** The same, as links name it. */
  id?: number;
}

const waits = ({ renew_plan_item }: RenewPlanItem) => renew_plan_item?.status === 'waiting';

/** Cards that were renewed, as the school's orders tell: somebody confirms it. */
export default function RenewPlanNeedConfirmList({ id = 0, renew_plan_id = id }: Props) {
  const goBack = useGoBack();
  /** Shown, and still on the server's pages: what is confirmed leaves those. */
  const open = useRef(new Set<number>()).current;
  const list = usePagedList({
    async load({ pn, cpp }, loading) {
      // Page 0 begins the list anew. Ids of the former rows would push the page number up, so they
      // go first.
      if (!pn) open.clear();
      // The list's own page number would skip cards once some were confirmed. With pages of 20, 40
      // loaded and 5 confirmed, 35 are open and page 1 is asked for: it brings 15 known cards and
      // 5 new ones. The set keeps a known id just once.
      const paging = { pn: Math.floor(open.size / cpp), cpp };
      const reply = await getRenewPlanNeedConfirmList({ ...paging, renew_plan_id }, loading);
      for (const item of reply.list ?? []) open.add(idOf(item));
      return reply;
    },
    rows: ({ list = [] }) => list,
    id: idOf,
  });
  // Looks at loaded rows only, so the bottom bar goes when each of these is confirmed.
  const waiting = list.groups.flatMap((group) => group.list).filter(waits);

  // The server comes first: if it refuses, set and row stay as they were. Afterwards the row is
  // changed in place, which swaps its button for the tag.
  const confirm = useStable(async (item: RenewPlanItem) => {
    await updateRenewPlanItem({ renew_plan_item_id: idOf(item), status: 'success' });
    open.delete(idOf(item));
    list.change(idOf(item), (row) => ({
      ...row,
      renew_plan_item: { ...row.renew_plan_item, status: 'success' },
    }));
    // With nothing open, the next load asks for page 0, where the cards not yet seen have moved
    // up.
    if (!open.size) list.more();
  });
  // Sends the plan's id alone, so it does not depend on which rows are loaded.
  const confirmAll = useSubmit(async () => {
    await confirmAllRenewPlanItem({ renew_plan_id });
    toast('提交成功');
    goBack();
  });

  return (
    <Page title="">
      <Confirm value={confirm}>
        <PagedList {...list} open={undefined} row={RenewedRow} textAt={72} empty="暂无数据" />
      </Confirm>
      {waiting.length > 0 && (
        <BottomBar>
          <Button title="全部确认已续报" onPress={confirmAll} />
        </BottomBar>
      )}
    </Page>
  );
}

/**
 * The default does nothing: a row outside the provider would draw, but its button would have no
 * effect.
 */
const Confirm = createContext<(item: RenewPlanItem) => void>(() => {});

function RenewedRow({ item }: { item: RenewPlanItem }) {
  const { student, student_card } = item;
  const { card_type, remain_count = 0 } = student_card;
  const unit = unitOf(card_type?.category);
  const confirm = use(Confirm);
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student.avatar_uri} />
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {student.name}
        </Text>
        <Phrases of={[card_type?.name, !!unit && `余${remain_count}${unit}`]} />
      </View>
      {waits(item) ? (
        <ActionChip title="确认已续报" onPress={() => confirm(item)} />
      ) : (
        <Tag title="续报成功" tone="grey" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
