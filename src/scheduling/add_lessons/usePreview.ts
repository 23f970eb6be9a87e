import { useRef, useState } from 'react';
import { requestPreAddLesson } from '../../lessons/LessonApi/scheduling';
import { type RepeatRule, repeatOf } from './RepeatRule';

type Outlook = Awaited<ReturnType<typeof requestPreAddLesson>>;

/** What a rule would come to. Each change clears it until the reply to the newest rule is there. */
export function usePreview(start_ts: number) {
  const [outlook, setOutlook] = useState<Outlook>();
  const newest = useRef<RepeatRule>(undefined);

  async function ask(rule: RepeatRule) {
    newest.current = rule;
    setOutlook(undefined);
    if (!rule.interval || !(rule.repeat_count || rule.until)) return;
    const reply = await requestPreAddLesson({ start_ts, ...repeatOf(rule) }).catch(() => undefined);
    if (newest.current === rule) setOutlook(reply);
  }
  return { outlook, ask };
}
