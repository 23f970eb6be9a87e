/*
 * Runs the note pages against the school's data in the test setup, through the texts that a user
 * sees and taps. The cases cover emptying a note, a colleague's change in between, the note of a
 * payment, and a form that takes its note back. Changing `order` directly plays the part of the
 * colleague.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { Note } from './Note';

const picture: AttachmentItem = { type: 'image', url: 'https://files.example/receipt.jpg' };

test('the note of an order is emptied with its pictures', async () => {
  logIn();
  const [order] = school.orders.filter(({ org_id }) => org_id === 3);
  Object.assign(order, { note: '发票抬头', attachments: [picture] });
  await openPage('set_order_note_and_image', {
    note: order.note,
    attachments: order.attachments,
    from: 'student_order_detail',
    student_order_id: order.id,
  });
  await app.tap('删除图片1');
  // An emptied field has to arrive as '', not be left out as if nothing had changed.
  await app.type('请输入备注(仅机构内可见)', '');
  await app.tap('确定');
  await app.windowClosed();
  expect(order).toMatchObject({ note: '', attachments: [] });
});

test('what colleagues have noted meanwhile is seen, and not lost without a word', async () => {
  logIn();
  const [order] = school.orders.filter(({ org_id }) => org_id === 3);
  Object.assign(order, { note: '下周付', attachments: [picture] });
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.sees('下周付');
  // Changed after the detail page has shown the old text, so the form can only show this if the
  // order is read again on the tap.
  order.note = '押金500已退';
  await app.tap('下周付');
  await app.sees('删除图片1');
  expect(document.querySelector('textarea')?.value).toBe('押金500已退');

  // Now the form itself is out of date, and its text differs from both the opened and the saved
  // one: that is when it asks.
  order.note = '押金已退清';
  await app.type('请输入备注(仅机构内可见)', '下月付');
  await app.tap('确定');
  await app.sees('备注已改为“押金已退清”，是否覆盖？');
  await app.tap('取消');
  expect(order.note).toBe('押金已退清');
  // Back to the text that the form was opened with, so the note no longer counts as changed here
  // and no question is due.
  await app.type('请输入备注(仅机构内可见)', '押金500已退');
  await app.tap('删除图片1'); // all that is changed
  const receipt = { ...picture, file_key: 'receipt' };
  // A picture added meanwhile has to outlive the deletion of the other one.
  order.attachments = [picture, receipt];
  await app.tap('确定');
  await app.sees('操作信息');
  expect(order.note).toBe('押金已退清');
  expect(order.attachments.map(({ file_key }) => file_key)).toEqual(['receipt']);
});

test('the note of a payment is saved with it', async () => {
  logIn();
  const [payment] = school.payments.filter(({ org_id }) => org_id === 3);
  await openPage('self_pay_note', { payment_id: payment.id, attachments: [picture] });
  await app.type('请输入备注(仅机构内可见)', '回单已核对');
  await app.tap('确定');
  await app.windowClosed();
  expect(payment).toMatchObject({ note: '回单已核对', attachments: [{ file_key: 'receipt.jpg' }] });
});

test('a form gets its note back once the pictures are ready', async () => {
  const done: Note[] = [];
  // A picture that is still loading blocks the first attempt, so `done` must get its single entry
  // from the second.
  const items: AttachmentItem[] = [{ ...picture, status: 'loading' }];
  const open = (attachments: AttachmentItem[]) =>
    openPage('set_order_note_and_image', {
      note: '周六来取',
      attachments,
      setNoteObj: (note) => done.push(note),
    });
  await open(items);
  await app.tap('确定');
  expect(app.toasts).toContain('媒体文件上传中');
  await app.back();
  await open([picture]);
  await app.tap('确定');
  await app.windowClosed();
  expect(done).toMatchObject([{ note: '周六来取', attachments: [picture] }]);
});
