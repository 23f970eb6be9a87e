import { createContext, useContext } from 'react';

/** What the shell hands the first page of a window, with that page's own parameters. */
export interface NativePageParams extends Record<string, unknown> {
  pageName?: string;
  /** Opens the window on one of the home tabs. */
  isTab?: boolean;
}

/** What the shell starts a window with. */
export interface WindowProps {
  vcIdentifier?: string;
  /** A debug start of the shell. */
  is_debug?: boolean;
  getParams?: NativePageParams;
  /** Hears of its pages, the top one last, whenever they change: a browser names the first in its address. */
  onPages?: (pages: NativePageParams[]) => void;
}

export interface AppWindow {
  vcIdentifier: string;
  is_debug: boolean;
  isTab: boolean;
  /** Until it is closed. */
  isOpen: boolean;
}

export const WindowContext = createContext<AppWindow>({
  vcIdentifier: '',
  is_debug: false,
  isTab: false,
  isOpen: true,
});

/** The native window that a screen stands in. */
export const useAppWindow = () => useContext(WindowContext);
