/*
 * Shows and changes the scan settings that belong to the org's face mode. There are two ways of
 * saving: switches are sent as soon as they are flipped, while the two minute fields are held as
 * typed text until the header button sends them together. Both reload the settings after the
 * request, so what is shown afterwards comes from the server.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  type FaceConfig,
  getFaceScanConfig,
  requestUpdateFaceConfig,
} from '../FaceRecognitionApi/settings';

/**
 * In minutes, the upper limit for both number fields, so each side of the lesson's start can be at
 * most three hours.
 */
const LONGEST = 180;
/** Those with settings. */
const MODES = ['access_control', 'study_care', 'training'];

/** What the org's scans do. What that is for is settled when its devices are set up. */
export default function FaceScanConfig() {
  const navigation = useNavigation();
  const loaded = useLoad(getFaceScanConfig, { of: 'face_config' });
  // Empty until the settings arrive, which lets the reads below work during the first load.
  const config = loaded.data?.face_config ?? {};
  /** What was typed counts until it is saved, whatever is loaded meanwhile. */
  const [typed, setTyped] = useState<{ begin?: string; after?: string }>({});
  // Minutes the server leaves out are taken as 0, for display as well as for the comparison in
  // isChanged.
  const { lesson_begin_minute = 0, lesson_after_minute = 0 } = config;
  // The loaded number fills in only for a field that was not touched. A cleared field holds an
  // empty string, not undefined, so it stays blank instead of jumping back to the old value.
  const { begin = `${lesson_begin_minute}`, after = `${lesson_after_minute}` } = typed;
  // Compared as numbers, not as text: with 30 loaded, typing "030" is no change, and typing 45 and
  // then 30 again makes the save button disappear.
  const isChanged = Number(begin) !== lesson_begin_minute || Number(after) !== lesson_after_minute;

  // Sends just the one setting that was flipped, so minutes that are typed but not saved are
  // neither sent nor lost.
  const change = useSubmit(async (changes: Parameters<typeof requestUpdateFaceConfig>[0]) => {
    await requestUpdateFaceConfig(changes);
    await loaded.reload();
  });
  // Both fields have to be filled before anything is sent, as the request carries the two together
  // even if one of them changed.
  const save = useSubmit(async () => {
    if (!begin) return toast('请输入课节开始前');
    if (!after) return toast('请输入课节开始后');
    const minutes = { lesson_begin_minute: Number(begin), lesson_after_minute: Number(after) };
    await requestUpdateFaceConfig(minutes);
    await loaded.reload();
    // Comes last on purpose. Cleared before the reload, the fields would briefly fall back to the
    // old numbers; and if the request fails, this is not reached and the typed text is kept.
    setTyped({});
  });

  // Builds a switch whose key is both the setting it reads and the one it sends. The type narrows
  // the keys to the three settings that are switches.
  const switchOf = (
    label: string,
    key: keyof Pick<FaceConfig, 'face_scan_notify' | 'arrival_leave_notify' | 'auto_lesson_sign'>,
  ) => <SwitchRow label={label} isOn={config[key]} onChange={(isOn) => change({ [key]: isOn })} />;
  // Undefined until loaded. The check against MODES turns it into the text "undefined", which is
  // not in the list, so an org without a mode gets no settings at all.
  const mode = config.face_mode;

  return (
    <Page right={mode === 'training' && isChanged && <HeaderButton title="保存" onPress={save} />}>
      <LoadedSettings {...loaded}>
        {({ device_count = 0 }) =>
          MODES.includes(`${mode}`) && (
            <Scroll>
              {mode === 'training' && (
                <>
                  <FormNote>允许签到时间</FormNote>
                  <Rows>
                    <NumberRow
                      label="课节开始前"
                      placeholder="0"
                      unit="分钟"
                      max={LONGEST}
                      value={begin}
                      onChange={(begin) => setTyped({ ...typed, begin })}
                    />
                    <NumberRow
                      label="至课节开始后"
                      placeholder="0"
                      unit="分钟"
                      max={LONGEST}
                      value={after}
                      onChange={(after) => setTyped({ ...typed, after })}
                    />
                  </Rows>
                </>
              )}
              {mode === 'access_control' && <Rows>{switchOf('刷脸通知', 'face_scan_notify')}</Rows>}
              {mode === 'study_care' && (
                <Rows>
                  {switchOf('到校离校通知', 'arrival_leave_notify')}
                  <ListRow
                    title="离校时间设置"
                    value={`${config.leave_time_range_count ?? 0}个时间段`}
                    onPress={() => jumpPage(navigation, 'face_leave_time_list')}
                  />
                  {switchOf('自动匹配课节签到', 'auto_lesson_sign')}
                </Rows>
              )}
              <Rows>
                <ListRow
                  title="设备管理"
                  value={`${device_count}`}
                  onPress={() => jumpPage(navigation, 'face_device_list')}
                />
              </Rows>
            </Scroll>
          )
        }
      </LoadedSettings>
    </Page>
  );
}
