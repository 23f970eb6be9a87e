import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Badge } from './Badge';
import type { Option } from './Option';

interface Tab<Id> extends Option<Id> {
  badge?: number;
}

interface Props<Id> {
  tabs: readonly Tab<Id>[];
  chosen: Id;
  onChange: (id: Id) => void;
  /** The sections of a dashboard: larger, and further apart. */
  large?: boolean;
  /** On a card, whose text begins nearer to its edge. */
  onCard?: boolean;
}

export const Tabs = <Id extends string | number>(props: Props<Id>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={[layout.column, styles.strip]}
    contentContainerStyle={[
      styles.tabs,
      props.large && styles.large,
      props.onCard && styles.onCard,
    ]}
    role="tablist"
  >
    {props.tabs.map(({ id, name, badge }) => {
      const on = id === props.chosen;
      const style = props.large ? [text.row, on && text.name] : [text.tab, on && text.tabName];
      return (
        <CustomButton
          key={id}
          style={styles.tab}
          hideShadowView
          hitSlop={8}
          role="tab"
          aria-selected={on}
          onPress={() => props.onChange(id)}
        >
          <Text style={[style, on && styles.on]}>{name}</Text>
          {on && <View style={styles.bar} />}
          <View style={styles.badge}>
            <Badge count={badge} />
          </View>
        </CustomButton>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  tabs: { gap: 24, paddingHorizontal: space.text },
  large: { gap: 36 },
  onCard: { paddingHorizontal: space.inside },
  tab: { height: 44, justifyContent: 'center' },
  on: { color: color.blue },
  bar: {
    position: 'absolute',
    bottom: 4,
    width: 16,
    height: 3,
    borderRadius: 2,
    alignSelf: 'center',
    backgroundColor: color.blue,
  },
  badge: { position: 'absolute', top: 4, left: '100%', marginLeft: -4 },
});
