/*
 * Holds the tabs for the org's points and mounts just the chosen one, so a tab's own state is gone
 * once another is picked. What has to outlast that lives here: the chosen tab, a count of repeated
 * taps, and a count of added goods. The two lists and the mall get the tap count as `toTop`. The
 * chosen tab also decides the title and the buttons at the top right.
 */
import { useNavigation } from '@react-navigation/native';
import ChartNoAxesColumn from 'lucide-react-native/icons/chart-no-axes-column';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Plus from 'lucide-react-native/icons/plus';
import ScrollText from 'lucide-react-native/icons/scroll-text';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import Trophy from 'lucide-react-native/icons/trophy';
import { useState } from 'react';
import type { ReadOnly } from '../../app/api';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { BottomTabs } from '../../common/controls/BottomTabs';
import { RewardPointGoods } from '../mall/RewardPointGoods';
import { RewardPointSettings } from '../rules/RewardPointSettings';
import { RewardPointData } from './RewardPointData';
import { RewardPointRank } from './RewardPointRank';

/**
 * These four are compared by identity further down, so they have to stay single objects outside
 * the component. Built anew on each render, `tab === DATA` would fail after the next one.
 */
const DATA = { id: 'data', name: '积分数据', icon: ChartNoAxesColumn } as const;
const RANK = { id: 'reword_point_rank', name: '积分排名', icon: Trophy } as const;
const MALL = { id: 'reward_point_goods', name: '积分商城', icon: ShoppingBag } as const;
const RULES = { id: 'reward_point_settings', name: '积分规则', icon: ScrollText } as const;

interface Props extends ReadOnly {
  /** Who keeps the mall, and who sets the rules, is told by the workbench. */
  reward_point_mall?: boolean;
  /**
   * Left out counts as no: the tab then isn't offered.
   */
  reward_point_rule?: boolean;
}

/** The org's reward points. Each tab loads anew whenever it is chosen. */
export default function RewardPointTab({ reward_point_mall, reward_point_rule, read_only }: Props) {
  const navigation = useNavigation();
  // The array is new on each render, but its entries are the constants above, so a `tab` kept in
  // state still matches.
  const tabs = [
    DATA,
    RANK,
    ...(reward_point_mall ? [MALL] : []),
    ...(reward_point_rule ? [RULES] : []),
  ];
  // Starts with the data tab, which is there whatever the rights. An id that isn't found leads
  // back to it too.
  const [tab, setTab] = useState<(typeof tabs)[number]>(DATA);
  // Goes up when the chosen tab is tapped again. It is not set back on a change of tab, so a list
  // may be mounted with, say, 3.
  const [taps, setTaps] = useState(0);
  /** How many goods were added: after each, the mall begins anew. */
  const [added, setAdded] = useState(0);

  return (
    <Page
      title={tab.name}
      right={
        tab === MALL && (
          <>
            <IconButton
              icon={ClipboardList}
              label="兑换记录"
              onPress={() => jumpPage(navigation, 'point_redeem_received')}
            />
            {!read_only && (
              <IconButton
                icon={Plus}
                label="新增商品"
                onPress={() =>
                  jumpPage(navigation, 'add_or_edit_reward_point_goods', {
                    // Called later, from the page that adds the goods. Counting from the current
                    // value keeps it right even if this closure is old by then. The new number is
                    // the mall's `key`, which makes React mount it afresh.
                    refreshCallBack: () => setAdded((count) => count + 1),
                  })
                }
              />
            )}
          </>
        )
      }
    >
      {tab === DATA && <RewardPointData toTop={taps} />}
      {tab === RANK && <RewardPointRank toTop={taps} />}
      {tab === MALL && <RewardPointGoods key={added} toTop={taps} />}
      {tab === RULES && <RewardPointSettings />}
      <BottomTabs
        tabs={tabs}
        chosen={tab.id}
        onChange={(id) => setTab(tabs.find((one) => one.id === id) ?? DATA)}
        onAgain={() => setTaps(taps + 1)}
      />
    </Page>
  );
}
