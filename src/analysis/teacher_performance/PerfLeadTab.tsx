/*
 * Switches between the rankings and the permission settings by tabs at the bottom. The rankings
 * are loaded here and not in PerfRankings, so they outlast its removal while the settings are
 * shown.
 */
import Award from 'lucide-react-native/icons/award';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { useState } from 'react';
import { Page } from '../../app/Page';
import { BottomTabs } from '../../common/controls/BottomTabs';
import { PerfRankings, useRankings } from './PerfRankings';
import { PerfSettings } from './PerfSettings';

/**
 * The ids stay literal through as const, and the type of the tab state is drawn from them.
 */
const TABS = [
  { id: 'statistics', name: '老师绩效', icon: Award },
  { id: 'settings', name: '权限设置', icon: ShieldCheck },
] as const;

/** Teachers' performance, and who of them may see their own. */
export default function PerfLeadTab() {
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('statistics');
  const rankings = useRankings();
  const isRanking = tab === 'statistics';
  return (
    <Page title={isRanking ? '老师业绩统计' : '绩效权限管理'}>
      {isRanking ? <PerfRankings {...rankings} /> : <PerfSettings />}
      <BottomTabs
        tabs={TABS}
        chosen={tab}
        onChange={(tab) => {
          setTab(tab);
          // The hook stays mounted across tabs, so without this call the rankings would remain as
          // they were before the visit to the settings.
          if (tab === 'statistics') rankings.reload(undefined, false);
        }}
      />
    </Page>
  );
}
