import { Tabs } from '../../common/controls/Tabs';

interface Props {
  /** All leads of the org, or only one's own. */
  all: boolean;
  /** In place of a page's title. */
  inHeader?: boolean;
  onChange: (all: boolean) => void;
}

const TABS = [
  { id: 'own', name: '我的跟进' },
  { id: 'all', name: '所有跟进' },
];

/** Whose leads a list shows. */
export const ScopeTabs = ({ all, inHeader, onChange }: Props) => (
  <Tabs
    large={inHeader}
    inHeader={inHeader}
    tabs={TABS}
    chosen={all ? 'all' : 'own'}
    onChange={(id) => onChange(id === 'all')}
  />
);
