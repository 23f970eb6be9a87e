/*
 * Controls that fit into a page header, laid out side by side: a plain button, a title of two
 * lines, a title that opens a menu and a quiet button. Each press only raises a toast.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '../app/look';
import { toast } from '../app/NativeUtils/feedback';
import { HeaderButton } from '../common/controls/HeaderButton';
import { TitleMenu } from '../common/controls/TitleMenu';
import { TwoLineTitle } from '../common/controls/TwoLineTitle';

/** What a page's `left`, `middle` and `right` take, beside its title and the blue button. */
export const Titles = () => (
  <View style={styles.header}>
    <HeaderButton plain title="取消" onPress={() => toast('取消')} />
    <View>
      <TwoLineTitle title="创意美术A班" note="09月19日 09:00" />
    </View>
    <TitleMenu name="在读学员" onPress={() => toast('在读学员、历史学员')} />
    <HeaderButton quiet title="记录" onPress={() => toast('记录')} />
  </View>
);

/**
 * Wrapping lets the controls move to a second line where the screen is too narrow for all of them.
 * `columnGap` keeps neighbours 8 apart even when no free space is left to spread between them.
 */
const styles = StyleSheet.create({
  header: {
    paddingLeft: space.card,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 8,
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
