/*
 * Edits the thresholds below which a card counts as due, and the automatic reminders to parents.
 * The page first loads the current settings and the kinds of card in use, then mounts a form whose
 * state starts from them. THRESHOLDS drives the form: the same entries give the rows, the checks
 * and the keys that are written. Saving sends just the changed values, tells the list of due cards
 * to reload and leaves the page.
 */
import { pickBy, sortBy } from 'es-toolkit';
import { useState } from 'react';
import { LOADING, type ReadOnly } from '../../app/api';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { CardCategory } from '../../common/CardCategory';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { Fixed } from '../../common/load/Fixed';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import {
  getRenewNotifySettings,
  type RenewNotifySettings,
  requestEditRenewNotifySettings,
} from '../../org/OrgApi/renewals';
import { getLessConsumeSettings } from '../../org/OrgApi/rules';

/** A card is due when it falls below one of these. Without a category, all kinds of card have it. */
const THRESHOLDS: {
  /**
   * Names both the field in the settings and the entry in the form's typed texts.
   */
  key: 'remain_threshold' | 'remain_yuan_threshold' | 'expire_threshold';
  category?: CardCategory;
  label: string;
  placeholder: string;
  unit: string;
  /**
   * Shown as a toast when saving finds no usable number for this threshold.
   */
  missing: string;
}[] = [
  {
    key: 'remain_threshold',
    category: 'class_hour',
    label: '剩余课时少于',
    placeholder: '课时数',
    unit: '课时需续费',
    missing: '请输入剩余课时数,范围值1-9999',
  },
  {
    key: 'expire_threshold',
    label: '少于',
    placeholder: '天数',
    unit: '天到期需续费',
    missing: '请输入剩余天数,范围值1-9999',
  },
  {
    key: 'remain_yuan_threshold',
    category: 'fee',
    label: '储值余额少于',
    placeholder: '储值余额',
    unit: '元需续费',
    missing: '请输入剩余储值额,范围值1-9999',
  },
];
const DAYS = ['1', '2', '3'];

/** When cards are due for their renewal, and whether parents are reminded by themselves. */
export default function RemainNotifySetting() {
  const loaded = useLoad(
    async () => {
      const settings = await getRenewNotifySettings();
      const { lesson_consume_setting } = await getLessConsumeSettings(LOADING);
      // Without the setting there are no categories, and the form then stays blank.
      const categories = lesson_consume_setting?.support_card_categories ?? [];
      return { settings, categories, read_only: settings.read_only };
    },
    { again: false },
  );
  // The form mounts once both replies are in, so it can take its starting state straight from its
  // props.
  return <LoadedPage {...loaded}>{(data) => <Form {...data} />}</LoadedPage>;
}

interface Props extends ReadOnly {
  settings: RenewNotifySettings;
  /** What the org's cards count by. */
  categories: CardCategory[];
}

function Form({ settings, categories, read_only }: Props) {
  const goBack = useGoBack();
  // Holds the texts as typed, by threshold key. A stored 0 or a missing value starts as an empty
  // field, so the placeholder shows instead of "0".
  const [typed, setTyped] = useState<Record<string, string>>(() =>
    Object.fromEntries(THRESHOLDS.map(({ key }) => [key, `${settings[key] || ''}`])),
  );
  const [renew_notify_open, setOpen] = useState(!!settings.renew_notify_open);
  const [days, setDays] = useState(settings.renew_notify_repeat_count);
  // A threshold without a category is shown to everyone; the others need their category among
  // those in use. With just "fee", the days and the balance remain.
  const shown = THRESHOLDS.filter(({ category }) => !category || categories.includes(category));

  // False sorts before true, so with all three fields empty the first message is about lesson
  // hours, then the balance, then the days. Empty text and text that isn't a number both count as
  // missing, and so does 0.
  const save = useSubmit(async () => {
    // The days come last: every org has them.
    const missing = sortBy(shown, [({ category }) => !category]).find(
      ({ key }) => !Number(typed[key]),
    );
    if (missing) return toast(missing.missing);
    // The number of days matters just while reminders are on, so it isn't asked for otherwise.
    if (renew_notify_open && !days) return toast('请输入连续通知天数,范围值1-3');
    // Thresholds that aren't shown stay out, and with reminders off the stored number of days is
    // left alone.
    const written: RenewNotifySettings = {
      ...Object.fromEntries(shown.map(({ key }) => [key, Number(typed[key])])),
      renew_notify_open,
      ...(renew_notify_open && { renew_notify_repeat_count: days }),
    };
    // Typed texts are already numbers here, so strict comparison works: a stored 5 typed again as
    // "5" is dropped, while "8" is sent.
    const isChanged = (value: unknown, key: string) =>
      value !== settings[key as keyof RenewNotifySettings];
    // The list hears of the change after the write has finished, so it loads cards by the new
    // thresholds. A failed request skips both the event and going back.
    await requestEditRenewNotifySettings(pickBy(written, isChanged));
    emit('refresh_student_cards_remain_list');
    goBack();
  });
  async function chooseDays() {
    // indexOf gives -1 when no days are set, which is raised to 0 so that the wheel starts at "1".
    const chosen = Math.max(0, DAYS.indexOf(`${days}`));
    // The wheel answers with an index: 1 picks "2", which is stored as the number 2.
    setDays(Number(DAYS[await chooseOnWheel({ title: '修改通知天数', options: DAYS, chosen })]));
  }

  // With no categories known there is nothing sensible to edit, so neither fields nor a save
  // button appear. This return has to stay below the hooks, which React needs to run in the same
  // order on each render.
  if (!categories.length) return <Page />;
  return (
    <Page dropsTyped right={!read_only && <HeaderButton title="保存" onPress={save} />}>
      <Fixed value={!!read_only}>
        <Scroll>
          <FormNote>阈值设置（满足其中一种即为待续费）</FormNote>
          <Rows>
            {shown.map(({ key, label, placeholder, unit }) => (
              <NumberRow
                key={key}
                label={label}
                placeholder={placeholder}
                unit={unit}
                max={9999}
                value={typed[key]}
                onChange={(text) => setTyped((others) => ({ ...others, [key]: text }))}
              />
            ))}
          </Rows>
          <Rows>
            <SwitchRow label="自动通知" isOn={renew_notify_open} onChange={setOpen} />
            {renew_notify_open && (
              <ListRow title="连续通知几天（最大3）" value={days} onPick={chooseDays} />
            )}
          </Rows>
        </Scroll>
      </Fixed>
    </Page>
  );
}
