import type { ComponentType } from 'react';
import { Text } from '../src/app/Text';
import { type Closable, useModal } from '../src/app/useModal';
import { app, openScreen } from './openPage';

let open: (openModal: ReturnType<typeof useModal>) => void;

function Opener() {
  const openModal = useModal();
  return <Text onPress={() => open(openModal)}>打开</Text>;
}

/**
 * Opens a modal from a screen whose one text, "打开", opens it again. What comes back holds the
 * answers so far.
 */
export async function tryModal<Props extends Closable<never>>(
  Modal: ComponentType<Props>,
  props: Omit<Props, 'close'>,
) {
  const answers: unknown[] = [];
  open = async (openModal) => answers.push(await openModal(Modal, props as never));
  await openScreen(Opener);
  await app.tap('打开');
  return answers;
}
