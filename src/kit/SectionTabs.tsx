/*
 * Two tab bars, one inside a card and one outside it, each controlled by its own state. The chosen
 * id goes down and the pressed one comes back through `onChange`, so neither bar affects the
 * other.
 */
import Award from 'lucide-react-native/icons/award';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { useState } from 'react';
import { View } from 'react-native';
import { layout } from '../app/look';
import { BottomTabs } from '../common/controls/BottomTabs';
import { Tabs } from '../common/controls/Tabs';

/**
 * `as const` keeps the ids as literal types, from which the state's type is derived.
 */
const TABS = [
  { id: 'all', name: '全部' },
  { id: 'unpaid', name: '待支付' },
  { id: 'incomplete', name: '待完善', badge: 3 },
] as const;

const SIDES = [
  { id: 'statistics', name: '老师绩效', icon: Award },
  { id: 'settings', name: '权限设置', icon: ShieldCheck },
] as const;

export function SectionTabs() {
  // Can only be 'all', 'unpaid' or 'incomplete'. A tab added to `TABS` widens this by itself;
  // renaming 'all' there makes the initial value a type error.
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('all');
  const [side, setSide] = useState<(typeof SIDES)[number]['id']>('statistics');
  return (
    <>
      <View style={layout.card}>
        <Tabs tabs={TABS} chosen={tab} onChange={setTab} onCard />
      </View>
      <BottomTabs tabs={SIDES} chosen={side} onChange={setSide} />
    </>
  );
}
