import type { LucideIcon } from 'lucide-react-native';

export interface SheetOperation<Key> {
  id: Key;
  title: string;
  icon: LucideIcon;
}

/** What a menu of the server offers, in its order. Keys that the app doesn't know are left out. */
export const operationsOf = <Key extends string>(
  menu: readonly Key[] = [],
  known: Record<Key, Omit<SheetOperation<Key>, 'id'>>,
): SheetOperation<Key>[] => menu.filter((id) => id in known).map((id) => ({ id, ...known[id] }));
