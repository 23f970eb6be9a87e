/*
 * Drives the field screens through the user's taps, typing and drags, and checks the outcome in
 * the state of the test school, in the requests sent or in what the calling form gets back. The
 * helpers read the school's fields of org 3 directly, so an order or a title is judged by what was
 * stored and not just by what is drawn. Stored results that arrive later are polled for.
 */
import { useNavigation } from '@react-navigation/native';
import { expect, test } from 'vitest';
import { app, openPage, openScreen, school } from '../../../test/openPage';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import type { CustomFieldDef } from '../../common/CustomFieldDef';

/**
 * The variable fields in their stored order; fixed ones can't be dragged and are left out.
 */
const titles = () =>
  school.studentFields
    .filter(({ org_id, fixed }) => org_id === 3 && !fixed)
    .map((one) => one.title);
const fieldOf = (title: string) =>
  school.studentFields.find((one) => one.org_id === 3 && one.title === title);

/** Holds a row by its handle and lets it go further down or up. */
async function drag(title: string, way: number) {
  const name = await app.sees(title);
  const handles = [...document.querySelectorAll('[aria-label=拖动排序]')];
  const { y } = name.getBoundingClientRect();
  const distance = (one: Element) => Math.abs(one.getBoundingClientRect().y - y);
  // All handles carry the same label, so the one for this title is found by height: the handle
  // whose top is nearest to that of the text.
  const [handle] = handles.sort((one, other) => distance(one) - distance(other));
  const clientY = handle.getBoundingClientRect().y + 5;
  // The way is covered in two moves. With way 80 and a start at 200 the mouse goes down at 200,
  // moves to 240 and 280, and is released at 280.
  for (const [type, at] of [
    ['mousedown', clientY],
    ['mousemove', clientY + way / 2],
    ['mousemove', clientY + way],
    ['mouseup', clientY + way],
  ] as const) {
    // A real mouse reports its left button as 1 while held and 0 once released, and the events say
    // the same.
    const buttons = type === 'mouseup' ? 0 : 1;
    handle.dispatchEvent(new MouseEvent(type, { clientY: at, buttons, bubbles: true }));
    // Leaves time between the events for the drag to be handled and drawn.
    await new Promise((done) => setTimeout(done, 20));
  }
}

test('student fields get an order, and keep the old one when that fails', async () => {
  await openPage('custom_student_fields');
  const [first, second, ...more] = titles();
  // Holds for the first drag; the second one below sends the same request and is expected to
  // succeed.
  app.fail('POST /fields/student/change_order.json');
  await drag(first, 80);
  await expect.poll(() => app.toasts).toHaveLength(1);
  expect(titles()).toEqual([first, second, ...more]);
  const topOf = async (title: string) => (await app.sees(title)).getBoundingClientRect().y;
  // The dragged row is shown in its new place before the request fails, so its return to the top
  // has to be waited for.
  await expect.poll(async () => (await topOf(first)) < (await topOf(second))).toBe(true);
  await drag(first, 80);
  await expect.poll(titles).toEqual([second, first, ...more]);
});

test('a student field is chosen, defined, changed and deleted', async () => {
  await openPage('custom_student_fields');
  await app.sees('手机号');
  await (await app.scrollTo('添加字段')).click();
  await app.tap('家庭住址');
  await app.tap('提交');
  await expect.poll(titles).toContain('家庭住址');

  await app.tap('添加字段');
  await app.tap('基础类型');
  await app.tap('单选');
  await app.type('输入名称', '校服尺码');
  await app.tap('确定');
  // A single choice without options is refused and the page stays open, which lets the test go on
  // and add one.
  expect(app.toasts).toEqual(['请增加选项']);
  await app.tap('新增选项');
  await app.type('请输入', 'M');
  await app.tap('确定');
  await app.scrollTo('校服尺码');
  // The option was given a text id when its row was added; a number here shows that the stored one
  // has an id of the server's.
  expect(fieldOf('校服尺码')).toMatchObject({
    refer_key: expect.stringMatching(/^custom_\d+$/),
    options: [{ id: expect.any(Number), value: 'M' }],
  });

  await app.tap('编辑校服尺码');
  await app.type('输入名称', '鞋码');
  await app.tap('确定');
  await app.scrollTo('鞋码');
  await app.tap('删除鞋码');
  // Answers the question that deleting asks first.
  await app.tap('确定');
  await app.misses('鞋码');
  expect(fieldOf('鞋码')).toBeUndefined();
});

test('where all known fields are taken, a new one can be defined', async () => {
  // An empty list of built-in fields is what brings up the picture with the button tapped below.
  app.answer('GET /fields/student/built_in', () => ({ list: [] }));
  await openPage('select-field-type', { from: 'custom_student_fields' });
  await app.tap('新建其他字段');
  await app.sees('单行文本');
});

/**
 * Both what the form is opened with and what it hands back. It lives outside the component so that
 * the test can read it after the page has closed.
 */
let kept: CustomFieldDef[] = [
  { refer_key: 'mobiles', title: '手机号', sms_verify: false },
  { title: '艺名', field_type: 'single_line_text', required: true },
];
function Goods() {
  const navigation = useNavigation();
  const didChangeFinish = (fields: CustomFieldDef[]) => {
    kept = fields;
  };
  const options = { variable_fields: kept, didChangeFinish };
  return (
    <Text onPress={() => jumpPage(navigation, 'card_type_goods_collect_info', options)}>打开</Text>
  );
}

test('what buyers are asked for goes back to the form', async () => {
  await openScreen(Goods);
  await app.tap('打开');
  await app.sees('短信验证：不需要');
  await app.tap('编辑手机号');
  await app.sees('短信验证');
  document.querySelector<HTMLElement>('[role=switch][aria-label=短信验证]')?.click();
  await app.tap('确定');
  await app.sees('短信验证：需要');

  await app.tap('添加字段');
  await app.tap('手机号'); // there already
  await app.tap('身高');
  await app.tap('提交');
  await app.sees('格式：一位小数');
  await app.tap('添加字段');
  await app.tap('基础类型');
  await app.tap('日期');
  await app.type('输入名称', '手机号');
  await app.tap('确定');
  // The new date field has no key, so the 手机号 under mobiles counts as another field of the same
  // name. The page stays open, and the name can be typed anew.
  expect(app.toasts).toEqual(['存在重名字段，请修改字段名后重试']);
  await app.type('输入名称', '到店日期');
  await app.tap('确定');
  await app.tap('删除艺名');
  await app.tap('确定');
  await app.misses('艺名');
  await app.tap('提交');
  await app.sees('打开');
  // Tapping 手机号 among the known fields added no second one, 艺名 is gone, and the date field has no
  // key because nothing has stored it yet.
  expect(kept.map(({ title, refer_key, sms_verify }) => [title, refer_key, sms_verify])).toEqual([
    ['手机号', 'mobiles', true],
    ['身高', 'custom_3', undefined],
    ['到店日期', undefined, undefined],
  ]);
});

test('a receipt order has its fields stored as the server takes them', async () => {
  app.answer('POST /receipt_order/change_fields.json', () => ({}));
  await openPage('card_type_goods_collect_info', {
    is_receipt_order: true,
    from: 'receipt_order_detail',
    receipt_order_id: 8,
    variable_fields: [
      { refer_key: 'local_1', title: '班型', options: [{ id: 'local_2', value: '小班' }] },
    ],
  });
  await app.tap('提交');
  await app.windowClosed();
  // Both the key local_1 of the field and the id local_2 of its option must be gone from what is
  // sent.
  expect(app.requests('POST /receipt_order/change_fields.json')).toEqual([
    { receipt_order_id: 8, fields: [{ title: '班型', options: [{ value: '小班' }] }] },
  ]);
});

test('leads are known by what the org says', async () => {
  await openPage('custom_leads_fields');
  await app.tap('唯一性标识');
  await app.tap('手机号或微信号');
  // Looks at the school first and at the screen after it, since the label changes only once the
  // settings have been loaded again.
  await expect.poll(() => school.leadStrategies.get(3)).toBe('mobile|wechat_username');
  await app.sees('手机号或微信号');
  await app.tap('性别必填');
  await expect
    .poll(() => school.leadFields.find((one) => one.org_id === 3 && one.refer_key === 'sex'))
    .toMatchObject({ required: true });
});
