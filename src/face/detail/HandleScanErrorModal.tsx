/*
 * Asks for a scan's new status, a note and whether a notification goes out. The three answers live
 * in local state until the button runs the submit handler, which checks the status and the note in
 * that order, sends everything, and only then closes with `true`. The hook that opens the sheet
 * takes that `true` as its cue to reload the scan.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { localizedNames } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormLabel } from '../../common/form/FormLabel';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { requestFaceScanRecordChangeStatus } from '../FaceRecognitionApi/scans';

const STATUSES = [
  { id: 'arrival', name: '到校' },
  { id: 'leave_school', name: '离校' },
  { id: 'invalid', name: '无效' },
] as const;

interface Props extends Closable<true> {
  face_scan_record_id: number;
}

/** Settles a scan that has failed. A failure keeps what was typed. */
export function HandleScanErrorModal({ face_scan_record_id, close }: Props) {
  // Starts undefined so that no status is preselected; the handler refuses to send until one is
  // picked.
  const [status, setStatus] = useState<(typeof STATUSES)[number]['id']>();
  const [note, setNote] = useState('');
  const [send_notify, setNotify] = useState(false);

  const submit = useSubmit(async () => {
    // Each check returns early, so one toast shows at a time: with both fields empty, only the
    // status is asked for.
    if (!status) return toast('请选择修改的状态');
    if (!note) return toast('请填写备注');
    await requestFaceScanRecordChangeStatus({ face_scan_record_id, status, note, send_notify });
    // A rejected request throws before this line, so the opener gets no `true` and doesn't reload.
    close(true);
  });

  return (
    <CommonBottomSheet title="处理">
      <Rows bare>
        <Row>
          <FormLabel label="修改状态" />
          <View style={styles.choices}>
            <Choices options={localizedNames(STATUSES)} chosen={status} onPress={setStatus} />
          </View>
        </Row>
        <FieldRow label="备注" placeholder="备注" value={note} onChange={setNote} />
        <SwitchRow label="发送通知" isOn={send_notify} onChange={setNotify} />
      </Rows>
      <SheetButton onPress={submit} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({ choices: { flex: 1 } });
