/*
 * Shows how an action ended, with a coloured heading, facts below it and buttons to go on with.
 * The buttons do nothing themselves: each sends its action back through onAction, and the owner
 * carries it out.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import { StyleSheet, View } from 'react-native';
import { color, icon, layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { ActionPills } from '../../../common/controls/ActionPills';
import { Facts } from '../../../common/controls/Facts';
import type { ViewProps } from '../DynamicRenderer';

/**
 * Button titles by action type. A type that isn't listed still gets a button, with the type itself
 * as its title.
 */
const NAMES: Record<string, string> = {
  refresh_page: '刷新页面',
  refresh_list: '刷新列表',
  navigate: '查看详情',
  close: '关闭',
};

/** What has become of something, and what the user can go on with. */
export function ActionResult({ content, onAction }: ViewProps<'action_result'>) {
  // Details are turned into an object keyed by label, so of two with the same label the later
  // value is shown.
  const { success, title, message, details = [], actions = [] } = content;
  // Icon, ink and ground are chosen together, so they can't contradict each other. A missing
  // success counts as a failure.
  const [Icon, ink, ground] = success
    ? [CircleCheck, color.fine, color.fineTint]
    : [CircleX, color.absent, color.absentTint];
  return (
    <View style={layout.card}>
      <View style={[styles.outcome, { backgroundColor: ground }]}>
        <Icon {...icon.small} color={ink} />
        <View style={styles.texts}>
          {!!title && <Text style={[text.name, { color: ink }]}>{title}</Text>}
          {!!message && <Text style={text.tab}>{message}</Text>}
        </View>
      </View>
      {details.length > 0 && (
        <View style={styles.details}>
          <Facts facts={Object.fromEntries(details.map(({ label, value }) => [label, value]))} />
        </View>
      )}
      <ActionPills
        actions={actions.map((action) => ({
          title: NAMES[action.type] ?? action.type,
          // The whole action goes along, so whatever the agent put in it reaches the owner
          // unchanged.
          onPress: () => onAction({ type: 'action_result_action', action }),
        }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  outcome: {
    paddingHorizontal: space.inside,
    paddingVertical: 14,
    gap: 8,
    flexDirection: 'row',
    borderRadius: 6,
  },
  texts: { flex: 1, gap: 4 },
  details: { paddingHorizontal: space.inside, paddingTop: 14, paddingBottom: 4 },
});
