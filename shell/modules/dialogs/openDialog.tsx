import { type ReactNode, useEffect, useState } from 'react';
import { Modal, openApart } from 'rn-host';
import { frontChanges } from '../../../src/app/front';
import '../theme';
import './dialogs.css';

export type Answer<Value> = (value?: Value) => void;

interface Props<Value> {
  /** A sheet comes from below and leaves when it is tapped beside; a page covers everything. */
  kind: 'sheet' | 'page';
  content: (answer: Answer<Value>) => ReactNode;
}

const DOUBLED = 300;
/** When the newest dialog came that still waits for its answer. */
let openedAt = -DOUBLED;

/**
 * Shows a dialog over all windows. It resolves with nothing when the user leaves it, and for the
 * second one that a doubled tap asks for.
 */
export async function openDialog<Value>(
  kind: Props<Value>['kind'],
  content: Props<Value>['content'],
) {
  if (performance.now() - openedAt < DOUBLED) return;
  openedAt = performance.now();
  const answer = await new Promise<Value | undefined>((resolve) =>
    openApart((close) => (
      <Dialog kind={kind} content={content} onAnswer={resolve} onGone={close} />
    )),
  );
  openedAt = -DOUBLED;
  return answer;
}

function Dialog<Value>({
  kind,
  content,
  onAnswer,
  onGone,
}: Props<Value> & { onAnswer: Answer<Value>; onGone: () => void }) {
  const [visible, setVisible] = useState(true);
  useEffect(() => () => onAnswer(), [onAnswer]); // also when the app begins anew under it
  const answer = (value?: Value) => {
    frontChanges();
    setVisible(false);
    onAnswer(value);
  };

  return (
    <Modal
      transparent
      animationType={kind === 'page' ? 'slide' : 'fade'}
      visible={visible}
      onRequestClose={() => answer()}
      onDismiss={onGone}
    >
      {kind === 'sheet' && (
        <button type="button" className="veil" tabIndex={-1} aria-hidden onClick={() => answer()} />
      )}
      <section className={`dialog ${kind}`}>{content(answer)}</section>
    </Modal>
  );
}
