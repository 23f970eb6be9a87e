/*
 * Renders the buttons of the home's tabs and reports a press through `onChoose`. It keeps no
 * choice of its own: the caller renders it again with another `chosen`. The only state is the
 * unread count, fetched once and then kept up by events, which shows on the "my" tab unless it is
 * 0.
 */
import type { LucideIcon } from 'lucide-react-native';
import Building2 from 'lucide-react-native/icons/building-2';
import ChartPie from 'lucide-react-native/icons/chart-pie';
import CircleUserRound from 'lucide-react-native/icons/circle-user-round';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import GraduationCap from 'lucide-react-native/icons/graduation-cap';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Presentation from 'lucide-react-native/icons/presentation';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { useEffect, useState } from 'react';
import { NativeModules } from 'rn-host';
import { useEvent } from '../../src/app/events';
import { color, icon } from '../../src/app/look';
import type { OrgTab, TabName } from '../../src/app/Org';
import { isEnglish } from '../modules/store';

/**
 * React can't render an undefined icon, so one tab without an entry would break the whole bar. The
 * type demands an entry for every TabName, and `launch` drops tabs that the page table lacks.
 */
const ICONS: Record<TabName, LucideIcon> = {
  signs: ClipboardCheck,
  classes: Presentation,
  students: GraduationCap,
  crm: UserRoundPlus,
  workbench: LayoutGrid,
  my: CircleUserRound,
  data: ChartPie,
  manage: Building2,
};
/**
 * Stands in for the title that comes with the tab, which is used in any other language.
 */
const ENGLISH: Record<TabName, string> = {
  signs: 'Roll Call',
  classes: 'Classes',
  students: 'Students',
  crm: 'Leads',
  workbench: 'Workbench',
  my: 'Me',
  data: 'Data',
  manage: 'Manage',
};

interface Props {
  tabs: OrgTab[];
  chosen: TabName;
  onChoose: (page: TabName) => void;
}

export function TabBar({ tabs, chosen, onChoose }: Props) {
  const unread = useUnread();
  return tabs.map(({ page, title }) => {
    const Icon = ICONS[page];
    const isChosen = page === chosen;
    return (
      <button
        key={page}
        type="button"
        aria-current={isChosen ? 'page' : undefined}
        onClick={() => onChoose(page)}
      >
        <Icon {...icon.header} color="currentColor" fill={isChosen ? color.blueChosen : 'none'} />
        <span>{isEnglish() ? ENGLISH[page] : title}</span>
        {page === 'my' && !!unread && <b>{unread}</b>}
      </button>
    );
  });
}

/** The messages that wait to be read. */
function useUnread() {
  const [unread, setUnread] = useState(0);
  // `void` keeps the effect from returning the call's result, which React would take for a
  // cleanup.
  useEffect(() => void NativeModules.nativePublicModule.refreshUnReadMsgCount(setUnread), []);
  // An event without a count clears the badge.
  useEvent('refreshMessageCount', ({ count = 0 }) => setUnread(count));
  return unread;
}
