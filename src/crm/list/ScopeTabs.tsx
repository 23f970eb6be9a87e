import { LocalizedString } from '../../app/LocalizationUtils';
import { Tabs } from '../../common/controls/Tabs';

interface Props {
  /** All leads of the org, or only one's own. */
  all: boolean;
  onChange: (all: boolean) => void;
}

const TABS = [
  { id: 'own', name: LocalizedString('我的跟进') },
  { id: 'all', name: LocalizedString('所有跟进') },
];

/** In a header: whose leads the list shows. */
export const ScopeTabs = ({ all, onChange }: Props) => (
  <Tabs
    large
    inHeader
    tabs={TABS}
    chosen={all ? 'all' : 'own'}
    onChange={(id) => onChange(id === 'all')}
  />
);
