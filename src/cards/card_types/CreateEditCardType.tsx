/*
 * Shows one form for creating and for editing a card type; an id on `card_type` decides which. The
 * limit rows are not fixed but follow the fields that the server returns, and each known one opens
 * a picker page that hands its result back into `picked`. Saving sends the whole form for a new
 * type, while an edit is first merged with what the server holds by then. Lists are told through
 * an event before the page is left.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, replacePage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { CardCategory } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { CardType } from '../CardType';
import {
  type CardTypeField,
  type CardTypeLimits,
  requestCardTypeCreate,
  requestCardTypeDetail,
  requestCardTypeEdit,
  requestOrgCardTypeFields,
} from '../CardTypeApi';
import type { Limit } from './LimitPicker';

interface Props {
  /**
   * Chooses the wording and is sent when creating. It is not read from `card_type`, so an edit
   * opened without it is worded as for `class_hour`.
   */
  card_type_category?: CardCategory;
  /** Left out, a new one is made. */
  card_type?: CardType;
}

/**
 * Indexed by `card_type_category`, so a further category needs an entry here.
 */
const WORDS = {
  class_hour: {
    create: '设立新课卡类型',
    edit: '编辑课时卡',
    name: '课时卡名字',
    placeholder: '如：常规课时卡',
  },
  duration: {
    create: '开设时段卡',
    edit: '编辑时段卡',
    name: '时段卡名字',
    placeholder: '如：美术通卡',
  },
  fee: {
    create: '开设储值卡',
    edit: '编辑储值卡',
    name: '储值卡名字',
    placeholder: '如：储值卡',
  },
};

/** Without a choice there is no limit. */
const LIMITS = {
  limited_course_ids: { all: '所有课程', picker: 'card_type_sel_course' },
  limited_learning_station_ids: { all: '所有教学点', picker: 'card_type_sel_limited_learning' },
  limited_org_ids: { all: '所有校区', picker: 'card_type_sel_org' },
} as const satisfies Record<keyof CardTypeLimits, object>;

/**
 * Builds the flat form that is sent. A field with key `limited_org_ids` and params [4, 7] becomes
 * `limited_org_ids: [4, 7]`; missing params become an empty array, and a field without a key is
 * skipped. An empty note leaves the key out altogether. `submit` uses this for three states of the
 * card type, so that they can be compared key by key.
 */
const formOf = (
  { name = '', ignore_renew_notify = false, note }: Partial<CardType>,
  fields: CardTypeField[] = [],
) => ({
  ...Object.fromEntries(
    fields.flatMap(({ field_key, field_params = [] }) =>
      field_key ? [[field_key, field_params]] : [],
    ),
  ),
  name,
  ignore_renew_notify,
  ...(note && { note }),
});

export default function CreateEditCardType({
  card_type_category = 'class_hour',
  card_type,
}: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const card_type_id = card_type?.id;
  const loaded = useLoad(() => requestOrgCardTypeFields(card_type_id ? { card_type_id } : {}), {
    again: false,
  });
  // These take the card type's values on the first render only; after that the form owns them.
  const [name, setName] = useState(card_type?.name ?? '');
  const [note, setNote] = useState(card_type?.note ?? '');
  const [ignore_renew_notify, setIgnored] = useState(!!card_type?.ignore_renew_notify);
  /** What was picked here, by `field_key`. */
  const [picked, setPicked] = useState<Record<string, Limit>>({});

  // The key names the pick, the property in the form and the React row, so a field without one
  // can't be used.
  const fields = (loaded.data?.fields ?? []).filter(({ field_key }) => field_key);
  // A pick made here wins over what was loaded. Picking “no limit” counts as well: it stores empty
  // ids, not `undefined`, so `??` does not fall back to the old limit.
  const limitOf = ({ field_key = '', field_params = [], field_value = '' }: CardTypeField) =>
    picked[field_key] ?? { ids: field_params, value: field_value };

  const submit = useSubmit(async () => {
    if (!name) return toast('请输入课卡名字');
    // The loaded fields stay as they were; the picks are laid over copies, because the untouched
    // ones are needed below as the state the form began with.
    const form = formOf(
      { name, ignore_renew_notify, note },
      fields.map((field) => ({ ...field, field_params: limitOf(field).ids })),
    );
    if (card_type_id) {
      // Fetches the present state right before saving, as it may have changed while the form was
      // open. If the reply has no card type, the one the form was opened with is used.
      const [{ card_type: now = card_type }, { fields: limits }] = await Promise.all([
        requestCardTypeDetail({ card_type_id }, LOADING),
        requestOrgCardTypeFields({ card_type_id }),
      ]);
      // The three forms are what was entered here, what the form was opened with, and what the
      // server has now. All three are needed to tell a change made here from one made elsewhere.
      const whole = keepTheirs(form, formOf(card_type, fields), formOf(now, limits));
      await requestCardTypeEdit({ ...whole, card_type_id });
      // With the id, the list refreshes this one row.
      emit('card_type_marnager_refresh_info_for_list', { card_type_id });
      return goBack();
    }
    const created = await requestCardTypeCreate(card_type_category, form);
    // A new type has no row to refresh yet, so the event carries no id and the list reloads.
    emit('card_type_marnager_refresh_info_for_list', {});
    // Without an id in the reply there is no detail page to open.
    if (!created.card_type_id) return goBack();
    // Replaces the form, so going back from the detail page does not lead to a form that would
    // create the type again.
    replacePage(navigation, 'card_type_detail', { card_type_id: created.card_type_id });
  });

  const words = WORDS[card_type_category];
  return (
    <Page
      dropsTyped
      title={card_type_id ? words.edit : words.create}
      right={loaded.data && <HeaderButton title="保存" onPress={submit} />}
    >
      <Loaded {...loaded}>
        {() => (
          <Scroll>
            <Rows>
              <FieldRow
                label={words.name}
                placeholder={words.placeholder}
                value={name}
                onChange={setName}
              />
              {fields.map((field) => {
                const { field_key = '', field_name = '' } = field;
                // A field that `LIMITS` does not know is still shown with its name and value, but
                // without a picker it gets no `onPress`.
                const { all = '', picker } = LIMITS[field_key as keyof CardTypeLimits] ?? {};
                const { ids, value } = limitOf(field);
                return (
                  <PickedRow
                    key={field_key}
                    label={field_name}
                    value={value}
                    placeholder={all}
                    onPress={
                      picker &&
                      (() =>
                        jumpPage(navigation, picker, {
                          name: field_name,
                          ids,
                          // Builds on the latest picks, so those of the other fields are kept.
                          didSelectFinish: (limit) =>
                            setPicked((others) => ({ ...others, [field_key]: limit })),
                        }))
                    }
                  />
                );
              })}
            </Rows>
            <Rows>
              <SwitchRow
                label="无需跟进续费"
                note="打开后,当处于待续费状态时也不显示在待续费列表"
                isOn={ignore_renew_notify}
                onChange={setIgnored}
              />
            </Rows>
            <LongText placeholder="卡描述" value={note} onChange={setNote} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
