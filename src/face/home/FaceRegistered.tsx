/*
 * Home page for face attendance: it shows how many student faces are registered and offers up to
 * two ways to take attendance with them. One load feeds the whole page, and no loading gate wraps
 * it, so everything renders at once and the counts and the optional parts fill in when the reply
 * comes. The card on top leads to the registered faces, the tiles to the scan records and to a web
 * page, and the bar at the bottom to students whose faces are still to be collected.
 */
import { useNavigation } from '@react-navigation/native';
import type { LucideIcon } from 'lucide-react-native';
import Camera from 'lucide-react-native/icons/camera';
import ScanFace from 'lucide-react-native/icons/scan-face';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, space, text } from '../../app/look';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { UNKNOWN } from '../../common/controls/Figure';
import { Scroll } from '../../common/form/Scroll';
import { useLoad } from '../../common/load/useLoad';
import { getFaceRecognitionMainPage } from '../FaceRecognitionApi/faces';

/** How many faces the school knows, and the ways to use them. They can be used before that is known. */
export default function FaceRegistered() {
  const navigation = useNavigation();
  const { data } = useLoad(getFaceRecognitionMainPage);
  // Until the reply comes, both counts are 0 and link_url is undefined, which keeps the photo tile
  // and the bottom bar hidden. The registered count must not show that 0 as if it were a result,
  // so it tests data itself and prints UNKNOWN instead; a loaded reply without the field does show
  // 0.
  const { registered_count = 0, not_registered_count = 0, link_url } = data ?? {};
  return (
    <Page>
      <Scroll>
        <CustomButton
          style={styles.known}
          onPress={() => jumpPage(navigation, 'face_recognition_list')}
        >
          <Text style={styles.count} numberOfLines={1}>
            已采集 <Text style={text.figure}>{data ? registered_count : UNKNOWN}</Text> 名学员人脸
          </Text>
          <ArrowLink title="查看详情" />
        </CustomButton>
        <View style={styles.ways}>
          <Way
            icon={ScanFace}
            title="刷脸考勤"
            note="无需操作,简单快捷"
            onPress={() => jumpPage(navigation, 'face_scan_record_list')}
          />
          {!!link_url && (
            <Way
              icon={Camera}
              title="集体拍照"
              note="随时随地可考勤"
              onPress={() => openWebPage(link_url)}
            />
          )}
        </View>
      </Scroll>
      {not_registered_count > 0 && (
        <BottomBar
          note={
            <Text style={text.small}>
              有<Text style={styles.missing}>{not_registered_count}</Text>名在读学生人脸未采集
            </Text>
          }
        >
          <Button title="采集人脸" onPress={() => jumpPage(navigation, 'face_unregistered_list')} />
        </BottomBar>
      )}
    </Page>
  );
}

interface WayProps {
  icon: LucideIcon;
  title: string;
  note: string;
  onPress: () => void;
}
/**
 * One tile of the row. The disc is drawn before the icon and positioned absolutely, so it lies
 * behind the icon without taking up room. Each tile has flex 1: two share the width equally, and a
 * single one fills it when link_url is absent.
 */
const Way = ({ icon: Icon, title, note, onPress }: WayProps) => (
  <CustomButton style={styles.way} onPress={onPress}>
    <View style={styles.icon}>
      <View style={styles.disc} />
      <View>
        <Icon {...icon.large} />
      </View>
    </View>
    <Text style={text.name}>{title}</Text>
    <Text style={text.small}>{note}</Text>
  </CustomButton>
);

/**
 * The icon box is 28 wide and the disc sticks out 5 to its right and 3 below it. A radius of 9 on
 * a side of 18 makes the disc a full circle, so the two have to change together.
 */
const styles = StyleSheet.create({
  known: {
    ...layout.card,
    minHeight: 72,
    paddingHorizontal: space.inside,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  count: { ...text.body, flex: 1, color: color.ink2 },
  ways: { marginHorizontal: space.card, gap: space.card, flexDirection: 'row' },
  way: {
    flex: 1,
    paddingHorizontal: space.inside,
    paddingVertical: 20,
    borderRadius: layout.card.borderRadius,
    backgroundColor: color.card,
  },
  icon: { width: 28, marginBottom: 14 },
  disc: {
    position: 'absolute',
    right: -5,
    bottom: -3,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: color.discs.blue,
  },
  missing: { ...text.amount, color: color.ink },
});
