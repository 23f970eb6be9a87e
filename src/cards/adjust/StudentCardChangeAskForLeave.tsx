/*
 * Sets, changes or lifts the number of free leaves that come with a purchase. The field holds
 * text; submitting turns it into a number, checks it against zero and against the leaves already
 * taken, and posts it as the new total. Lifting the limit is a separate request that needs nothing
 * but the id. Either way the page closes after the awaited reply, so a rejected request leaves it
 * open with what was typed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import {
  requestOrderRightsCancelAskForLeave,
  requestOrderRightsChangeAskForLeave,
} from '../StudentCardApi/purchase';

interface Props {
  rights_id?: number;
  /** When the purchase was made. */
  create_time?: number;
  /**
   * The lowest total that can be sent.
   */
  used_free_ask_for_leave_count?: number;
  /**
   * Above 0 the page edits a limit and offers to lift it; 0 or absent, it adds one.
   */
  free_ask_for_leave_count?: number;
}

/** How many lessons can be missed at no cost, thanks to a purchase. */
export default function StudentCardChangeAskForLeave({
  rights_id: order_rights_id = 0,
  create_time = 0,
  used_free_ask_for_leave_count = 0,
  free_ask_for_leave_count: given = 0,
}: Props) {
  const goBack = useGoBack();
  // A given 0 becomes empty text, so that the placeholder shows and not a "0" to be deleted first.
  const [count, setCount] = useState(given ? `${given}` : '');

  const submit = useSubmit(async () => {
    const free_ask_for_leave_count = Number(count);
    // Number('') is 0, so this one test catches an empty field as well as a typed 0.
    if (!free_ask_for_leave_count) return toast('可请假次数不能为空或不能为0次');
    // An equal number passes: with 2 leaves taken, 1 is refused and 2 is sent, which leaves none
    // to take.
    if (free_ask_for_leave_count < used_free_ask_for_leave_count) {
      return toast('可请假次数不能低于已请假次数');
    }
    await requestOrderRightsChangeAskForLeave({ order_rights_id, free_ask_for_leave_count });
    goBack();
  });
  // Ignores the field, so whatever is typed there, even something submit would refuse, doesn't
  // stand in the way.
  const cancel = useSubmit(async () => {
    await requestOrderRightsCancelAskForLeave({ order_rights_id });
    goBack();
  });

  return (
    <Page
      title={given ? '修改可请假次数' : '添加可请假次数'}
      right={<HeaderButton title="确定" onPress={submit} />}
    >
      <Scroll>
        <Text style={styles.note}>
          在{formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')}
          （本次购课时间）之后的课节才可使用请假次数，使用请假次数不扣课时，超过请假次数自动扣课时。
        </Text>
        <Rows>
          <NumberRow
            label="可请假次数"
            placeholder="设置可请假次数"
            max={9999}
            unit="次"
            value={count}
            onChange={setCount}
          />
        </Rows>
        {given > 0 && (
          <View style={styles.cancel}>
            <CustomButton hitSlop={12} onPress={cancel}>
              <Text style={styles.link}>取消次数限制</Text>
            </CustomButton>
          </View>
        )}
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  note: { ...text.small, paddingHorizontal: space.text, paddingBottom: 12 },
  cancel: { alignItems: 'flex-end', paddingHorizontal: space.text, paddingVertical: 4 },
  link: { ...text.body, color: color.blue },
});
