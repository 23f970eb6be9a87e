import { useState } from 'react';
import { View } from 'react-native';
import { layout } from '../app/look';
import { Tabs } from '../common/controls/Tabs';

const TABS = [
  { id: 'all', name: '全部' },
  { id: 'unpaid', name: '待支付' },
  { id: 'incomplete', name: '待完善', badge: 3 },
] as const;

export function SectionTabs() {
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('all');
  return (
    <View style={layout.card}>
      <Tabs tabs={TABS} chosen={tab} onChange={setTab} onCard />
    </View>
  );
}
