/*
 * Draws the heading row of a headquarters or region, with a button to enter it if the user may
 * manage it, and a note below if it has no children. Unlike a campus row, the row itself can't be
 * pressed; only the button calls `onEnter`.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { OrgEntry } from '../../org/OrgEntry';

/**
 * The right to enter comes from the org's own `menu`, matched against its type: a region needs
 * `manage_region` there, and `manage_headquarters` would not do. A missing `menu` means no button.
 * Missing and empty `children` both bring the note.
 */
interface Props {
  org: OrgEntry;
  onEnter: () => void;
}

/** A headquarters or a region, which only some may enter, and what it lacks. */
export const GroupRow = ({ org: { id, name, type, menu, children }, onEnter }: Props) => (
  <>
    <View style={styles.row}>
      {type === 'headquarters' && <View style={styles.mark} />}
      <Text style={[text.header, styles.name]} numberOfLines={1}>
        {name}
      </Text>
      {menu?.some((item) => item === `manage_${type}`) && (
        <CustomButton style={styles.enter} hideShadowView testID={`org_${id}`} onPress={onEnter}>
          <Text style={styles.enterText}>{LocalizedString('进入管理')}</Text>
          <ChevronRight size={14} strokeWidth={2.9} color={color.blue} style={styles.arrow} />
        </CustomButton>
      )}
    </View>
    {!children?.length && <Text style={styles.empty}>暂时还未创建校区</Text>}
  </>
);

/**
 * The mark is positioned absolutely, so a headquarters' name starts at the same place as a
 * region's.
 */
const styles = StyleSheet.create({
  row: {
    height: 60,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  mark: {
    position: 'absolute',
    left: 0,
    width: 4,
    height: 18,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
    backgroundColor: color.orange,
  },
  name: { flex: 1 },
  enter: { height: 44, gap: 2, flexDirection: 'row', alignItems: 'center' },
  enterText: { ...text.bodyName, color: color.blue },
  arrow: { marginRight: -4 },
  empty: {
    ...text.body,
    paddingTop: 22,
    paddingBottom: 30,
    textAlign: 'center',
    color: color.mute,
  },
});
