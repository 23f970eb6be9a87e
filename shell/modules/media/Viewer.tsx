import Download from 'lucide-react-native/icons/download';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import './media.css';
import { saveFileAt } from './saveFile';

/** What the app hands over: a file that lies in the object store or on this device. */
export interface Viewed {
  url?: string;
  path?: string;
  name?: string;
}
export const addressOf = ({ url, path = '' }: Viewed) => url || path;

interface Props {
  item: Viewed;
  title?: string;
  close: () => void;
  /** Further buttons. */
  actions?: ReactNode;
  children: ReactNode;
}

/** The dark page that everything is shown on, with the way out and the way to keep it. */
export const Viewer = ({ item, title = item.name, close, actions, children }: Props) => (
  <div className="viewer">
    {children}
    <nav>
      <button type="button" className="icon" aria-label="关闭" onClick={close}>
        <X />
      </button>
      <span>{title}</span>
      {actions}
      <button
        type="button"
        className="icon"
        aria-label="保存"
        onClick={() => saveFileAt(addressOf(item), item.name ?? '')}
      >
        <Download />
      </button>
    </nav>
  </div>
);
