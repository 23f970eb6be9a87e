/*
 * Opens modals from a screen in a browser and follows what their promises answer: sheets in
 * sequence, one over another, and one requested just as its predecessor goes. A sheet hands its
 * answer to close, openModal resolves with it, and the asking code goes on to its next modal.
 */
import { useEffect } from 'react';
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app, openScreen } from '../../test/openPage';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { ModalFrame } from './ModalFrame';
import { Text } from './Text';
import { type Closable, useModal, useOpened } from './useModal';

interface Props extends Closable<string> {
  title: string;
  /** Opened from within. */
  inner?: string;
}
function Sheet({ title, inner, close }: Props) {
  const openModal = useModal();
  return (
    <CommonBottomSheet title={title}>
      <Text onPress={() => close(title)}>选定</Text>
      {inner && (
        <Text onPress={async () => close(await openModal(Sheet, { title: inner }))}>往里</Text>
      )}
    </CommonBottomSheet>
  );
}

function Screen({ answers }: { answers: unknown[] }) {
  const openModal = useModal();
  // Each await holds the next sheet back until the one before has answered, so the answers are
  // pushed in the order of asking.
  const ask = async () => {
    answers.push(await openModal(Sheet, { title: '甲' }));
    answers.push(await openModal(Sheet, { title: '乙', inner: '丙' }));
    answers.push(await openModal(Sheet, { title: '丁' }));
  };
  return <Text onPress={ask}>开始</Text>;
}
const dialogs = () => document.querySelectorAll('[role=dialog]').length;

test('one is asked after another, and over another', async () => {
  const answers: unknown[] = [];
  await openScreen(Screen, { answers });
  await userEvent.dblClick(await app.sees('开始')); // the second tap closes nothing
  await app.sees('甲');
  await app.tap('选定');
  await app.sees('乙'); // once the first has slid out
  expect(dialogs()).toBe(1);
  await app.tap('往里');
  await app.sees('丙');
  expect(dialogs()).toBe(2);
  await app.tap('选定');
  await app.sees('丁');
  BackHandler.press();
  // 甲 answers with its own title. 乙 passes on what 丙 chose, so 丙 stands second and 乙 is absent. 丁
  // is left by the back button, which gives no value.
  await expect.poll(() => answers).toEqual(['甲', '丙', undefined]);
  await expect.poll(dialogs).toBe(0);
});

/** Gone at once when it is closed; the next one is asked for in the same moment. */
function Quick({ next, close }: Closable & { next: () => void }) {
  const { leaving, gone } = useOpened();
  useEffect(() => {
    // The effect also runs on mount, when nothing is leaving yet. After close, gone() and next()
    // follow each other with no wait between them.
    if (!leaving) return;
    gone();
    next();
  }, [leaving, gone, next]);
  return (
    <ModalFrame leaving={leaving} onBack={close}>
      <Text onPress={() => close()}>知道了</Text>
    </ModalFrame>
  );
}

test('one that is asked for just as the last one goes is shown', async () => {
  await openScreen(() => {
    const openModal = useModal();
    const next = () => void openModal(Sheet, { title: '乙' });
    return <Text onPress={() => openModal(Quick, { next })}>开始</Text>;
  });
  await app.tap('开始');
  await app.tap('知道了');
  await app.sees('乙');
});
