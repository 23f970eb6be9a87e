import type { ComponentType } from 'react';
import { Text } from '../src/app/Text';
import { type Closable, useModal } from '../src/app/useModal';
import { app, openScreen } from './openPage';

/**
 * Opens a modal from a screen with the one button "打开", which opens it again. The list that comes
 * back holds what it has answered so far.
 */
export async function tryModal<Props extends Closable<never>>(
  Modal: ComponentType<Props>,
  props: Omit<Props, 'close'>,
) {
  const answers: unknown[] = [];
  function Screen() {
    const openModal = useModal();
    const open = async () => answers.push(await openModal(Modal, props as never));
    return <Text onPress={open}>打开</Text>;
  }
  await openScreen(Screen);
  await app.tap('打开');
  return answers;
}
