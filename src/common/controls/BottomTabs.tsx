import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props<Id> {
  tabs: readonly { id: Id; name: string; icon: LucideIcon }[];
  chosen: Id;
  /** Only when it is another one. */
  onChange: (id: Id) => void;
  /** The chosen one was pressed: as a rule its list goes back to the top. */
  onAgain?: () => void;
}

/** The sides of one page, under it. They look as the home tabs do. */
export function BottomTabs<Id extends string>({ tabs, chosen, onChange, onAgain }: Props<Id>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]} role="tablist">
      <View style={[layout.column, styles.tabs]}>
        {tabs.map(({ id, name, icon: Icon }) => {
          const on = id === chosen;
          return (
            <CustomButton
              key={id}
              style={styles.tab}
              role="tab"
              aria-selected={on}
              onPress={() => (on ? onAgain?.() : onChange(id))}
            >
              <Icon
                {...icon.header}
                color={on ? color.blue : color.ink2}
                fill={on ? color.blueChosen : 'none'}
              />
              <Text style={[text.tabBar, on && styles.on]}>{LocalizedString(name)}</Text>
            </CustomButton>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { marginTop: 'auto', backgroundColor: color.card }, // also while nothing stands above
  tabs: { height: 49, flexDirection: 'row' },
  tab: { flex: 1, gap: 2, alignItems: 'center', justifyContent: 'center' },
  on: { color: color.blue },
});
