import {
  createContext,
  type ReactElement,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useState,
} from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { useStable } from './useStable';

type Show = (modal?: ReactElement) => void;

/** A screen and the modals over it, the newest last: iOS draws a modal only inside the one below. */
export const Layers = createContext<Show[]>([]);
export const ThisLayer = createContext<Show>(() => {});

/** What a screen stands in, so that it can open modals. */
export function ModalHost({ children }: { children: ReactNode }) {
  const [layers] = useState<Show[]>([]);
  return (
    <Layers value={layers}>
      {children}
      <Layer />
    </Layers>
  );
}

/** Shows the modal above a screen or above another modal. One opened while that leaves comes after. */
function Layer({ leaving = false }) {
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

interface FrameProps {
  /** On its way out. */
  leaving: boolean;
  /** The system's back button. */
  onBack: () => void;
  children: ReactNode;
}

/** Covers the whole window, for what draws a modal: a sheet, a dialog, the search. */
export const ModalFrame = ({ leaving, onBack, children }: FrameProps) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={onBack}>
    <View style={styles.frame}>{children}</View>
    <Layer leaving={leaving} />
  </Modal>
);

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' } });
