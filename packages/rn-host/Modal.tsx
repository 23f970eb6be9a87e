/*
 * Keeps a dialog mounted from the moment it is visible until its leaving animation has ended.
 * Modal holds that presence, and Dialog draws into a layer beside the window it belongs to, takes
 * the focus, and gives it back on leaving. Both effects follow `visible`: one settles focus and
 * layers at once, the other reports back when the movement is over.
 */
import { useContext, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { ModalProps } from 'react-native';
import { AppElement } from './AppRegistry';
import { settleLayers } from './layers';
import { SafeAreaProvider } from './SafeArea';

/** Covers its own window; react-native-web's covers the page. */
export function Modal({ visible = true, ...props }: ModalProps) {
  const [isThere, setIsThere] = useState(visible);
  if (visible && !isThere) setIsThere(true);
  return isThere && <Dialog {...props} visible={visible} onGone={() => setIsThere(false)} />;
}

const AWAY = {
  none: {},
  fade: { opacity: 0 },
  slide: { transform: 'translateY(100%)' },
};
const isField = (element: Element | null) => !!element?.matches('input, textarea');

function Dialog({
  visible,
  transparent,
  backdropColor = 'white',
  animationType = 'none',
  onShow,
  onRequestClose,
  onDismiss,
  onGone,
  children,
}: ModalProps & { onGone: () => void }) {
  const parent = useContext(AppElement)?.closest('.layer')?.parentElement ?? document.body;
  const element = useRef<HTMLDivElement>(null);
  // Read during the first render, before a child with autoFocus can take the focus.
  const [before] = useState(() => document.activeElement as HTMLElement | null);
  const requestClose = useEffectEvent(() => onRequestClose?.(null as never));

  useLayoutEffect(() => {
    const layer = element.current;
    if (!visible || !layer) return;
    // Shown again while still leaving, the same element must count as a layer again.
    delete layer.dataset.leaving;
    // A child with autoFocus has the focus by now and keeps it.
    if (!layer.contains(document.activeElement)) layer.focus();
    settleLayers(parent);

    layer.onkeydown = ({ key, isComposing }) => {
      if (key === 'Escape' && !isComposing) requestClose();
    };
    return () => {
      layer.dataset.leaving = '';
      settleLayers(parent);
      // A field would bring the keyboard back; what has moved meanwhile is not scrolled to.
      if (!isField(before)) before?.focus({ preventScroll: true });
    };
  }, [visible, parent, before]);

  const end = useEffectEvent(() => {
    if (visible) {
      onShow?.(null as never);
    } else {
      // Unmounts the dialog, which has stayed in the page for its way out.
      onGone();
      onDismiss?.();
    }
  });
  useLayoutEffect(() => {
    if (animationType === 'none' || !element.current) return end();
    // Coming in is the way out played backwards. Going out holds its last frame, or the dialog
    // would flash back before it is unmounted.
    const move = element.current.animate(AWAY[animationType], {
      duration: 200,
      easing: 'ease-in',
      direction: visible ? 'reverse' : 'normal',
      fill: visible ? 'none' : 'forwards',
    });
    move.onfinish = end;
    // A cancelled animation doesn't finish, so a dialog that turns round midway doesn't report the
    // end of its first direction.
    return () => move.cancel();
  }, [visible, animationType]);

  return createPortal(
    <div
      ref={element}
      className="layer"
      {...(visible && { role: 'dialog', 'aria-modal': true })}
      tabIndex={-1}
      style={transparent ? undefined : { background: String(backdropColor) }}
    >
      <SafeAreaProvider of={parent}>{children}</SafeAreaProvider>
    </div>,
    parent,
  );
}
