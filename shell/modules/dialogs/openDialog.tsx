import {
  createContext,
  type ReactNode,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Alert, Modal, openApart } from 'rn-host';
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

const Leaving = createContext({ question: { current: '' }, leave: () => {} });

/**
 * The way out of a dialog, which asks first while there is a question, as the back key does: what was
 * made in it would be lost.
 */
export function useLeave(question: string) {
  const leaving = use(Leaving);
  useLayoutEffect(() => {
    leaving.question.current = question;
  });
  return leaving.leave;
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
  const question = useRef('');
  function leave() {
    if (!question.current) return answer();
    Alert.alert(question.current, '', [
      { text: '取消', style: 'cancel' },
      { text: '放弃', style: 'destructive', onPress: () => answer() },
    ]);
  }

  return (
    <Modal
      transparent
      animationType={kind === 'page' ? 'slide' : 'fade'}
      visible={visible}
      onRequestClose={leave}
      onDismiss={onGone}
    >
      {kind === 'sheet' && (
        <button type="button" className="veil" tabIndex={-1} aria-hidden onClick={leave} />
      )}
      <section className={`dialog ${kind}`}>
        <Leaving value={{ question, leave }}>{content(answer)}</Leaving>
      </section>
    </Modal>
  );
}
