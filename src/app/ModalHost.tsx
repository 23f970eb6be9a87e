import {
  createContext,
  type Dispatch,
  type ReactElement,
  type ReactNode,
  type SetStateAction,
  useContext,
  useLayoutEffect,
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

  const passOn = useStable(() => {
    if (modal && modal !== shown) layers.at(-1)?.(modal);
  });
  useLayoutEffect(() => {
    layers.push(setModal);
    return () => {
      layers.splice(layers.indexOf(setModal), 1);
      passOn();
    };
  }, [layers, passOn]);

  return <ThisLayer value={setModal}>{shown}</ThisLayer>;
}
