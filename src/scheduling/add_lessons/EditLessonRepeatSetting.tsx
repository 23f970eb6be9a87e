/*
 * Edits a repeat rule as a flat form and gives it back when the user confirms. formOf spreads the
 * rule over the form's fields once, each edit runs through change, and ruleOf turns the fields
 * into a rule again, both for the preview and for the result. The kind decides which inputs show:
 * weekdays from 7 up, an end and holidays for anything above 0. Leaving the page by another way
 * than the confirm button hands nothing back.
 */
import { xor } from 'es-toolkit/array';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  LANGUAGE_IS_EN,
  LocalizedString,
  LocalizedWeekString,
  localizedNames,
} from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { choose } from '../../common/choose';
import { Card } from '../../common/controls/Card';
import { Choices } from '../../common/controls/Choices';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useCalendar } from '../../common/time/useCalendar';
import { Weekdays } from '../Weekdays';
import type { RepeatRule } from './RepeatRule';
import { ENDS, type End, formOf, KINDS, missingIn, type RepeatForm, ruleOf } from './repeatForm';
import { usePreview } from './usePreview';

interface Props {
  repeat?: RepeatRule;
  /** Unix seconds: the first lesson. */
  start_ts?: number;
  didRepeatSetting?: (rule: RepeatRule) => void;
}

/**
 * The highest count that the number row takes: 250 is turned down with a toast that names 199.
 */
const MOST = 199;

/** How lessons repeat, and for how long. */
export default function EditLessonRepeatSetting({
  repeat = {},
  start_ts = 0,
  didRepeatSetting,
}: Props) {
  const goBack = useGoBack();
  const chooseDay = useCalendar();
  const preview = usePreview(start_ts);
  // The rule is read on the first render alone, so a later change of the prop doesn't overwrite
  // what the user has entered.
  const [form, setForm] = useState(() => formOf(repeat));
  const { kind, byweekday, end, count, until, avoid_holidays } = form;

  // The preview is asked with next, not with form: the state just set can't be read before the
  // next render, and the outlook would lag one edit behind.
  function change(fresh: Partial<RepeatForm>) {
    const next = { ...form, ...fresh };
    setForm(next);
    preview.ask(ruleOf(next));
  }

  // An incomplete form is told and the page stays open. Otherwise the rule goes to the opener
  // before the page closes, as weekdays chosen with an incomplete form never reach it.
  function submit() {
    const fault = missingIn(form);
    if (fault) return toast(fault);
    didRepeatSetting?.(ruleOf(form));
    goBack();
  }

  // The place chosen indexes both the texts and the keys of ENDS, which come in the same order. A
  // place outside the list gives undefined, and the end stays as it was.
  async function pickEnd() {
    const ends = Object.keys(ENDS) as End[];
    const picked = ends[await choose(Object.values(ENDS))];
    if (picked) change({ end: picked });
  }

  return (
    <Page title="重复设置" right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <Card title="重复方式">
          <Choices
            checked
            options={localizedNames(KINDS)}
            chosen={kind}
            onPress={(id) => change({ kind: id })}
          />
          {kind >= 7 && (
            <>
              <Text style={styles.heading}>{LocalizedString('周几')}</Text>
              <Weekdays
                named
                chosen={byweekday}
                onPress={(day) => change({ byweekday: xor(byweekday, [day]) })}
              />
            </>
          )}
        </Card>
        {kind > 0 && (
          <Rows>
            <PickedRow label="结束方式" value={LocalizedString(ENDS[end])} onPress={pickEnd} />
            {end === 'repeat_count' && (
              <NumberRow
                label="安排课节数"
                placeholder="输入课节数"
                max={MOST}
                value={count}
                onChange={(typed) => change({ count: typed })}
              />
            )}
            {end === 'until_date' && (
              <PickedRow
                label="结束日期"
                value={until ? dayText(until) : ''}
                placeholder="请选择结束日期"
                onPress={async () => change({ until: await chooseDay(until) })}
              />
            )}
            <SwitchRow
              label="避开节假日"
              isOn={avoid_holidays}
              onChange={(isOn) => change({ avoid_holidays: isOn })}
            />
          </Rows>
        )}
        {preview.outlook && <Outlook {...preview.outlook} />}
      </Scroll>
    </Page>
  );
}

/**
 * Takes Unix seconds, not milliseconds: a Monday reads "2024-03-04（周一）".
 */
const dayText = (seconds: number) => {
  const day = dayjs.unix(seconds);
  return day.format('YYYY-MM-DD') + LocalizedWeekString(day.day());
};

/** When the last lesson will be, or how many there will be. */
function Outlook({
  last_lesson_time: last,
  lesson_count: count,
}: NonNullable<ReturnType<typeof usePreview>['outlook']>) {
  // A time goes before a count. With neither, or with a count of 0 and no time, nothing shows.
  if (!last && !count) return null;
  // The number or date stands between two parts so that it can have its own style: a count of 12
  // reads 预计共安排, 12, 节课. The text for a date has nothing after it.
  const [before, after] = last
    ? [LANGUAGE_IS_EN ? 'Expected last class on schedule ' : '预计最后上课如期', '']
    : LANGUAGE_IS_EN
      ? ['Expected ', ' class sections to be arranged']
      : ['预计共安排', '节课'];
  return (
    <Text style={styles.outlook}>
      {before}
      <Text style={styles.news}>{last || count}</Text>
      {after}
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { ...text.name, marginTop: 20, marginBottom: 12 },
  outlook: { ...text.body, paddingHorizontal: space.text, paddingTop: 4, color: color.ink2 },
  news: { ...text.bodyName },
});
