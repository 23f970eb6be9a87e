import {
  createContext,
  type Dispatch,
  type ReactElement,
  type ReactNode,
  type SetStateAction,
  useCallback,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useStable } from './useStable';

type Show = Dispatch<SetStateAction<ReactElement | undefined>>;

/** A screen and the modals over it, the newest last: iOS draws a modal only inside the one below. */
export const Layers = createContext<Show[]>([]);
export const ThisLayer = createContext<Show>(() => {});

/** What a screen stands in, so that it can open modals. */
export function ModalHost({ children }: { children: ReactNode }) {
  const [layers] = useState<Show[]>([]);
  return (
    <Layers value={layers}>
      {children}
      <ModalLayer />
    </Layers>
  );
}

/** Shows the modal over a screen or over another modal. One opened while that leaves comes after it. */
export function ModalLayer({ leaving = false }) {
  const layers = useContext(Layers);
  const [modal, setModal] = useState<ReactElement>();
  const [shown, setShown] = useState<ReactElement>();
  if (modal !== shown && !leaving) setShown(modal);

  /** The same as `modal`, but known at once: in its last moment a layer is not drawn any more. */
  const wanted = useRef<ReactElement>(undefined);
  const show: Show = useCallback((next) => {
    wanted.current = typeof next === 'function' ? next(wanted.current) : next;
    setModal(wanted.current);
  }, []);
  const passOn = useStable(() => {
    if (wanted.current && wanted.current !== shown) layers.at(-1)?.(wanted.current);
  });
  useLayoutEffect(() => {
    layers.push(show);
    return () => {
      layers.splice(layers.indexOf(show), 1);
      passOn();
    };
  }, [layers, show, passOn]);

  return <ThisLayer value={show}>{shown}</ThisLayer>;
}
