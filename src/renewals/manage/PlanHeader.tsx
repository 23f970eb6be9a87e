/*
 * Draws the head of a plan's page: a banner if the server sends a note about cards to confirm,
 * then the renewal rate with the search and filter buttons. The banner and the rate open their own
 * pages for this plan. Searching and filtering are left to the parent through callbacks.
 */
import { useNavigation } from '@react-navigation/native';
import Funnel from 'lucide-react-native/icons/funnel';
import Search from 'lucide-react-native/icons/search';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { IconButton } from '../../app/IconButton';
import { color, icon, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Banner } from '../../common/controls/Banner';
import type { RenewPlanItemsPage } from '../RenewPlanApi';

interface Props {
  renew_plan_id: number;
  page: RenewPlanItemsPage;
  onSearch: () => void;
  isFiltered: boolean;
  /** Left out where there is nothing to narrow down. */
  onFilter?: () => void;
}

/** How far a plan is, over its cards. */
export function PlanHeader({ renew_plan_id, page, onSearch, isFiltered, onFilter }: Props) {
  const navigation = useNavigation();
  // Text from the server that serves as the banner's title; when empty or absent, the banner is
  // left out.
  const note = page.view_configs?.renew_plan_should_success_cards_info;
  return (
    <>
      {!!note && (
        <Banner
          title={note}
          onPress={() => jumpPage(navigation, 'renew_plan_need_confirm_list', { renew_plan_id })}
        />
      )}
      <View style={[layout.column, styles.line]}>
        <CustomButton
          style={styles.rate}
          hideShadowView
          onPress={() => jumpPage(navigation, 'renew_plan_analysis', { renew_plan_id })}
        >
          <Text style={text.small}>续报率</Text>
          <Text style={text.figure}>{page.renew_rate}%</Text>
          <Arrow />
        </CustomButton>
        <IconButton icon={Search} label="搜索" onPress={onSearch} />
        {onFilter && (
          <IconButton
            icon={Funnel}
            label="筛选"
            look={isFiltered ? ON : undefined}
            onPress={onFilter}
          />
        )}
      </View>
    </>
  );
}

/**
 * Marks the funnel while filters are set: the usual header icon with its colour and fill replaced.
 * Otherwise the button gets undefined and keeps its own look.
 */
const ON = { ...icon.header, color: color.blue, fill: color.blueChosen };

/**
 * The automatic right margin of the rate takes up the free width and pushes the icons to the far
 * edge.
 */
const styles = StyleSheet.create({
  line: {
    height: 52,
    paddingLeft: space.text,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  rate: { height: 44, gap: 8, marginRight: 'auto', flexDirection: 'row', alignItems: 'center' },
});
