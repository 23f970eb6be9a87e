import {
  type ComponentType,
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';
import { frontChanges } from './front';
import { Layers, ThisLayer } from './ModalHost';
import type { Given } from './pageTable';
import { useStable } from './useStable';

/** What a modal is given besides its own props. */
export interface Closable<Answer = void> {
  /** Slides it out. Whoever opened it has the answer at once. */
  close: (answer?: Answer) => void;
}
type AnswerOf<Props> = Props extends Closable<infer Answer> ? Answer : never;

let count = 0;

/**
 * Opens a picker, a sheet or a dialog over the screen. Resolves with what was chosen, or with
 * nothing when it was closed without a choice:
 *
 *   const openModal = useModal();
 *   const teacher = await openModal(SelectTeacherModal, { selTeacher });
 */
export function useModal() {
  const layers = useContext(Layers);
  return useCallback(
    <Props extends Closable<never>>(
      Modal: ComponentType<Props>,
      ...[props]: Given<Omit<Props, 'close'>>
    ) =>
      new Promise<AnswerOf<Props> | undefined>((answer) => {
        const id = String(++count);
        const draw = (close: () => void) => <Modal {...(props as Props)} close={close} />;
        layers.at(-1)?.(<Opened key={id} id={id} draw={draw} answer={answer as () => void} />);
      }),
    [layers],
  );
}

interface Frame {
  /** It has been closed: it is to slide out, then to call `gone`. */
  leaving: boolean;
  close: () => void;
  gone: () => void;
}
const Current = createContext<Frame>({ leaving: false, close: () => {}, gone: () => {} });

/** For what draws an opened modal: a sheet, a dialog. */
export const useOpened = () => useContext(Current);

interface OpenedProps {
  id: string;
  draw: (close: () => void) => ReactNode;
  answer: (answer?: unknown) => void;
}
function Opened({ id, draw, answer }: OpenedProps) {
  const [leaving, setLeaving] = useState(false);
  const layers = useContext(Layers);
  const layer = useContext(ThisLayer);

  const gone = useStable(() => layer((modal) => (modal?.key === id ? undefined : modal)));
  const close = useStable((chosen?: unknown) => {
    frontChanges();
    answer(chosen);
    const isDrawn = layers.at(-1) !== layer;
    if (isDrawn) setLeaving(true);
    else gone();
  });
  useEffect(frontChanges, []);
  useEffect(() => () => answer(), [answer]);

  const frame = useMemo(() => ({ leaving, close: () => close(), gone }), [leaving, close, gone]);
  return <Current value={frame}>{draw(close)}</Current>;
}
