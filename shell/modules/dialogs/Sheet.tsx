import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { icon } from '../../../src/app/look';

interface Props {
  title: ReactNode;
  onClose: () => void;
  children: ReactNode;
}
/** A sheet's title, the way out, and what it is about. */
export const Sheet = ({ title, onClose, children }: Props) => (
  <>
    <header>
      <h2>{title}</h2>
      <button type="button" className="icon" aria-label="关闭" onClick={() => onClose()}>
        <X {...icon.header} />
      </button>
    </header>
    {children}
  </>
);
