/*
 * Edits one price of a card type, either for the server or for goods that are still being put
 * together. The fields are kept as one form object; isComplete checks it and specOf turns it into
 * the price to send. For goods the result goes to didEditFinish with its description and no
 * request is made. Otherwise a new price is added, or an existing one is first read again and
 * merged with the edit, and then the list is told to refresh. Each of these ways ends by closing
 * the page.
 */
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { icon, space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CARD_COUNTS, type CardCategory } from '../../common/CardCategory';
import { getSpecDesc } from '../../common/CommonUtils/getSpecDesc';
import { MOST_YUAN } from '../../common/CommonUtils/numberInput';
import { ActionChip } from '../../common/controls/ActionChip';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import type { CardTypeSpec } from '../CardType';
import {
  type NewSpec,
  requestAddCardTypeSpec,
  requestCardTypeDetail,
  requestEditCardTypeSpec,
} from '../CardTypeApi';
import { formOf, isComplete, SPEC_WORDS, specOf } from './specForm';

interface Props {
  card_type_id?: number;
  /** Left out, or without an id, a new one is made. */
  spec?: Partial<CardTypeSpec>;
  category?: CardCategory;
  /** The price is for goods that are still being edited: it is handed back, not saved. */
  is_add_card_type_goods?: boolean;
  /** What the prices of those goods read: no two may read alike. */
  descs?: string[];
  /**
   * Called for goods alone, just before the page closes; `desc` is the text that was compared with
   * descs.
   */
  didEditFinish?: (spec: NewSpec & { desc: string }) => void;
}

/** What is paid, and what that gives. */
const PRICE = [
  'class_hour',
  'days',
  'free_count',
  'price',
  'yuan',
  'expire_days',
  'free_ask_for_leave_count',
] as const;

/**
 * Two places because prices are typed in yuan and the smallest unit is a fen.
 */
const MONEY = { places: 2, max: MOST_YUAN, unit: '元' };

/** A price of a card type: what it gives, and what it costs. */
export default function CardTypeAddEditSpec({
  card_type_id = 0,
  spec = {},
  category = 'class_hour',
  is_add_card_type_goods: forGoods,
  descs = [],
  didEditFinish,
}: Props) {
  const goBack = useGoBack();
  // Built once, on the first render. The default `spec` is a new object on every render and must
  // not reset what was typed.
  const [form, setForm] = useState(() => formOf(spec, category));
  // Merges into the latest state, so that two changes made before a render don't undo each other.
  const change = (fresh: Partial<typeof form>) => setForm((old) => ({ ...old, ...fresh }));

  const submit = useSubmit(async () => {
    if (!isComplete(form, category)) return;
    const edited = specOf(form, category);
    if (forGoods) {
      const desc = getSpecDesc(edited, category);
      // Two prices count as the same if their descriptions read the same, even if other fields
      // differ. The page stays open to change it.
      if (descs.includes(desc)) return toast('已存在该收费标准');
      didEditFinish?.({ ...edited, desc });
    } else {
      if (spec.id) {
        const { id: card_type_spec_id } = spec;
        // The edit sends a whole price, so one built from what this page was opened with could
        // undo changes saved elsewhere since. Reading it again just before sending keeps that gap
        // short.
        const { card_type } = await requestCardTypeDetail({ card_type_id }, LOADING);
        // If the price is no longer listed, the one the page was opened with stands in for it.
        const now = card_type?.specs?.find(({ id }) => id === card_type_spec_id) ?? spec;
        // Takes a price through the form and back, as the typed one has been. Without that, a mere
        // difference in how a value is written could pass for an edit.
        const fieldsOf = (one: typeof spec) => specOf(formOf(one, category), category);
        // Compares three states of the price: as typed, as opened, and as it is now. PRICE names
        // the fields that make up what is paid and what it gives.
        const whole = keepTheirs(edited, fieldsOf(spec), fieldsOf(now), PRICE);
        await requestEditCardTypeSpec({ card_type_id, card_type_spec_id, spec: whole });
      } else {
        await requestAddCardTypeSpec({ card_type_id, spec: edited });
      }
      // Reached after the request has succeeded. Goods skip it, as nothing was saved for the list
      // to show.
      emit('card_type_marnager_refresh_info_for_list', { card_type_id });
    }
    goBack();
  });

  const words = SPEC_WORDS[category];
  // For fee the bought amount and the gift are money themselves, so both fields take yuan with two
  // places and the row for a separate price is left out.
  const isStored = category === 'fee';
  const amount = isStored ? MONEY : CARD_COUNTS[category];
  // A category without words for validity shows neither the expiry nor the leave limit. Turning
  // the expiry switch, or closing the leave limit, also empties the number beneath it, so no
  // hidden value stays in the form.
  return (
    <Page
      dropsTyped
      title={spec.id ? '编辑收费标准' : '新增收费标准'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        {!forGoods && (
          <Rows>
            <FieldRow
              label="规格名(可选)"
              placeholder="用于区分规格的名称"
              value={form.name}
              onChange={(name) => change({ name })}
            />
          </Rows>
        )}
        <Rows>
          <NumberRow
            label={words.count}
            placeholder={words.countHint}
            {...amount}
            value={form.count}
            onChange={(count) => change({ count })}
          />
          <NumberRow
            label={words.gift}
            placeholder={words.giftHint}
            {...amount}
            value={form.gift}
            onChange={(gift) => change({ gift })}
          />
          {!isStored && (
            <NumberRow
              label="价格"
              placeholder="输入价格(支持2位小数)"
              {...MONEY}
              value={form.price}
              onChange={(price) => change({ price })}
            />
          )}
        </Rows>
        {!!words.validity && (
          <Rows>
            <SwitchRow
              label={words.validity}
              isOn={form.expires}
              onChange={(expires) => change({ expires, expire_days: '' })}
            />
            {form.expires && (
              <NumberRow
                label="有效期天数"
                placeholder="输入天数"
                max={9999}
                unit="天"
                value={form.expire_days}
                onChange={(expire_days) => change({ expire_days })}
              />
            )}
          </Rows>
        )}
        {!!words.validity &&
          (form.limitsLeaves ? (
            <Rows>
              <NumberRow
                label="可请假次数"
                placeholder="输入次数"
                max={99}
                value={form.leaves}
                onChange={(leaves) => change({ leaves })}
                right={
                  <View style={styles.close}>
                    <IconButton
                      icon={X}
                      look={icon.small}
                      label="不限制请假次数"
                      onPress={() => change({ limitsLeaves: false, leaves: '' })}
                    />
                  </View>
                }
              />
            </Rows>
          ) : (
            <View style={styles.limit}>
              <ActionChip title="限制请假次数" onPress={() => change({ limitsLeaves: true })} />
            </View>
          ))}
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  limit: { flexDirection: 'row', paddingHorizontal: space.text, paddingVertical: 8 },
  close: { marginRight: -12 }, // its icon ends where the numbers end
});
