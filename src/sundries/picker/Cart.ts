import { createContext } from 'react';
import type { GestureResponderEvent } from 'react-native';
import type { Sundry } from '../Sundry';
import type { SundryCartItem } from '../SundrySelection';

interface Cart {
  items: SundryCartItem[];
  /** One more, with the touch that asked for it: a ball flies from there. */
  add: (item: SundryCartItem, event?: GestureResponderEvent) => void;
  remove: (item: SundryCartItem) => void;
  /** Its count is to be typed. */
  type: (item: SundryCartItem) => void;
  /** Goods with attributes: which of them? */
  chooseSpec: (sundry: Sundry) => void;
}

/** What the rows of a list of goods show and change. */
export const Cart = createContext<Cart>({
  items: [],
  add() {},
  remove() {},
  type() {},
  chooseSpec() {},
});
