/*
 * Offers two icons in a bottom sheet; a tap hands the icon's name to updateAppIcon and closes the
 * sheet.
 */
import { updateAppIcon } from '../../app/NativeUtils/device';
import type { Closable } from '../../app/useModal';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { AppIcon, type AppIconName } from '../AppIcon';

const ICONS: AppIconName[] = ['original_icon', 'orvik_icon'];

/** Changes the icon that the app has among the phone's others. */
export function SelectAppIconModal({ close }: Closable) {
  const choose = (name: AppIconName) => {
    updateAppIcon(name);
    // The outcome of updateAppIcon isn't awaited, so a closed sheet is no sign that the icon has
    // changed already.
    close();
  };
  return (
    <CommonBottomSheet
      title="更改桌面图标"
      dataSource={ICONS}
      renderItem={(name) => (
        <Row height={80} onPress={() => choose(name)}>
          <AppIcon name={name} size={60} />
        </Row>
      )}
    />
  );
}
