import { type ComponentProps, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { useModal } from '../../app/useModal';
import { DropDownMenu, NARROW_MENU } from './DropDownMenu';

type Menu = Omit<ComponentProps<typeof DropDownMenu>, 'x' | 'y' | 'close'>;

/** A menu that drops from under `anchor`; a dark one ends where that ends. */
export function useDropDownMenu() {
  const openModal = useModal();
  const anchor = useRef<ViewInstance>(null);

  /** Resolves with the id that is picked, or with nothing. */
  const pick = (menu: Menu) =>
    new Promise<string | undefined>((resolve) =>
      anchor.current?.measureInWindow((x, y, width, height) => {
        const bottom = y + height;
        const place = menu.dark
          ? { x: x + width - NARROW_MENU, y: bottom + 6 }
          : { x, y: bottom + 4 };
        resolve(openModal(DropDownMenu, { ...menu, ...place }));
      }),
    );
  return { anchor, pick };
}
