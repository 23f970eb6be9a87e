/*
 * Edits the goods it is given, or makes new ones if they have no id. Each field has its own state,
 * filled once from `sundry`; unit, category and attributes are chosen in modals or on another page
 * and set when the answer comes. On saving, `sentOf` turns the state into what the server takes.
 * Stored goods are then read again and merged before they are sent, while new ones go through
 * `sendOnce` and lead on to their detail page.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { replacePage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import type { Cleared } from '../../common/controls/Option';
import { Rows } from '../../common/controls/Rows';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { MoneyRow } from '../../common/form/MoneyRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import type { Sundry, SundryCategory } from '../Sundry';
import {
  getSundryCategoryList,
  getSundryDetail,
  getSundryUnitList,
  requestCreateSundry,
  requestEditSundry,
  type SentSundry,
} from '../SundryApi';
import { AttributeRows } from './AttributeRows';
import type { EditedAttribute } from './EditedAttribute';
import { SelectCategoryModal } from './SelectCategoryModal';
import { SelectUnitModal } from './SelectUnitModal';

interface Props {
  /** Left out, or without an id, new goods are made. */
  sundry?: Partial<Sundry>;
  /** They have been made. */
  didRefreshList?: () => void;
}

/**
 * Stands last among the units and is recognised by its text: choosing it opens an input instead of
 * becoming the unit.
 */
const OWN_UNIT = LocalizedString('自定义');

export default function AddEditSundry({ sundry = {}, didRefreshList }: Props) {
  const { id: sundry_id } = sundry;
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const sendOnce = useSendOnce({ done: '可能已新增', seen: '杂费列表' });
  const [title, setTitle] = useState(sundry.title ?? '');
  const [unit, setUnit] = useState(sundry.unit ?? '个');
  // Held as the text in the field, in yuan, while `unit_amount` is in fen. Saving turns it back:
  // "19" becomes 1900.
  const [price, setPrice] = useState(new QXPriceFenDecimal(sundry.unit_amount).inputText);
  // No category is an empty object, so `id` and `name` can be read without a test.
  const [category, setCategory] = useState<SundryCategory | Cleared>(sundry.sundry_category ?? {});
  const [attributes, setAttributes] = useState<EditedAttribute[]>(sundry.sundry_attributes ?? []);
  const [note, setNote] = useState(sundry.note ?? '');

  async function chooseUnit() {
    const { unit: units = [] } = await getSundryUnitList();
    const chosen = await openModal(SelectUnitModal, { units: [...units, OWN_UNIT] });
    if (!chosen) return;
    if (chosen !== OWN_UNIT) return setUnit(chosen);
    // The input starts with the present unit only if that is not in the list. With 个 in the list
    // it starts empty; a unit typed earlier comes back to be changed.
    const typed = await openModal(CommonAlertInput, {
      title: '设置单位',
      placeholder: '输入单位',
      text: units.includes(unit) ? '' : unit,
      // Ten characters pass; with eleven the toast appears and the input stays open.
      onConfirm: (own, closeModal) => (own.length > 10 ? toast('最多输入10个字') : closeModal()),
    });
    // An empty or missing answer keeps the unit as it was.
    if (typed) setUnit(typed);
  }
  async function chooseCategory() {
    const { list: categories = [] } = await getSundryCategoryList(LOADING);
    if (!categories.length) return toast('暂无可选分类');
    // Only null or undefined keeps the earlier category. An empty object is taken as an answer,
    // which is how a category is cleared.
    setCategory((await openModal(SelectCategoryModal, { categories, category })) ?? category);
  }

  const save = useSubmit(async () => {
    if (!title) return toast('请输入杂费名字');
    if (!unit) return toast('请选择单位');
    // The price is text, so "0" passes and goods can be free; only an empty field stops here.
    if (!price) return toast('请输入单价');
    const sent = sentOf({
      title,
      unit,
      unit_amount: new QXPriceYuanDecimal(price).toFenNumber(),
      sundry_category: category,
      note,
      sundry_attributes: attributes,
    });
    if (sundry_id) {
      // The goods are read just before sending, so that the merge sees what is stored now.
      // `keepTheirs` gets the form, the state it started from and the stored state, all put
      // through `sentOf` so that they have the same shape.
      const { sundry: now } = await getSundryDetail({ sundry_id }, LOADING);
      await requestEditSundry({ ...keepTheirs(sent, sentOf(sundry), sentOf(now)), sundry_id });
      return goBack();
    }
    // After a reply that was lost, saving again asks first, since the goods may already exist.
    await sendOnce(sent, async () => {
      const created = await requestCreateSundry(sent);
      // Comes before the next line replaces this page. It runs only once the goods have been made,
      // as a failed request throws before it.
      didRefreshList?.();
      replacePage(navigation, 'sundry_detail', { sundry_id: created.sundry.id });
    });
  });

  return (
    <Page
      dropsTyped
      title={sundry_id ? '编辑杂费' : '新增杂费'}
      right={<HeaderButton title="保存" onPress={save} />}
    >
      <Scroll>
        <Rows>
          <FieldRow
            label="杂费名字"
            placeholder="请输入杂费名字"
            value={title}
            onChange={setTitle}
          />
          <PickedRow label="单位" value={unit} onPress={chooseUnit} />
          <MoneyRow
            label="单价(元)"
            placeholder="请输入杂费单价"
            value={price}
            onChange={setPrice}
          />
          <PickedRow
            label="分类"
            placeholder="请选择分类"
            value={category.name}
            onPress={chooseCategory}
          />
        </Rows>
        <AttributeRows sundry_id={sundry_id} attributes={attributes} onChange={setAttributes} />
        <LongText placeholder="杂费描述" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

/**
 * Wide enough for both stored goods and the state of the form, so that one function shapes either.
 */
interface Filled extends Partial<Omit<Sundry, 'sundry_category' | 'sundry_attributes'>> {
  sundry_category?: SundryCategory | Cleared;
  sundry_attributes?: EditedAttribute[];
}
/**
 * An empty category, note or list of attributes is left out, not sent empty: spreading "",
 * undefined or false adds no key. Goods named 水杯 with unit 只, price 0 and nothing else give just
 * `title`, `unit` and `unit_amount`. The price is sent even when it is 0.
 */
const sentOf = ({
  title = '',
  unit = '',
  unit_amount = 0,
  sundry_category: category,
  note,
  sundry_attributes: attributes = [],
}: Filled): SentSundry => ({
  title,
  unit,
  unit_amount,
  ...(category?.id && { sundry_category_id: category.id }),
  ...(note && { note }),
  ...(attributes.length > 0 && { sundry_attributes: attributes.map(sentAttribute) }),
});

/** What only the form knows of a value stays there. */
const sentAttribute = ({ id, title, sundry_attribute_values: values = [] }: EditedAttribute) => ({
  title,
  ...(id && { id }),
  sundry_attribute_values: values.map((one) => ({
    title: one.title,
    ...(one.id && { id: one.id }),
  })),
});
