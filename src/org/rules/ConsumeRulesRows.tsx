/*
 * Shows one row for each way of missing a lesson and lets the user pick its rule. It keeps no
 * state: a pick is handed to onChange, and the row changes once the parent passes new rules.
 */
import { choose } from '../../common/choose';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { MARKS, marks } from '../../lessons/marks';
import type { ConsumeRule, ConsumeRules } from './ConsumeRules';

/**
 * The order of the entries is the order of the options, and a chosen position is turned back into
 * a key by it: position 2 is auto_consume.
 */
const RULES: Record<ConsumeRule, { name: string; explained?: string }> = {
  not_consume: { name: '不扣' },
  always_inquiry: { name: '总是询问' },
  auto_consume: { name: '自动扣课', explained: '自动扣课（根据课节设置的扣课数）' },
};

interface Props {
  rules: ConsumeRules;
  /** Gets the one that has changed. */
  onChange: (changed: ConsumeRules) => void;
}

/** The two ways to miss a lesson, with what each costs. */
export function ConsumeRulesRows({ rules, onChange }: Props) {
  async function showSelectSetting(key: keyof ConsumeRules) {
    const options = Object.values(RULES).map(({ name, explained = name }) => explained);
    // A position outside the list gives undefined, and then nothing is changed.
    const chosen = Object.keys(RULES)[await choose(options, { title: '选择课耗规则' })];
    if (chosen) onChange({ [key]: chosen });
  }
  return (
    <Rows>
      {marks.toReversed().map((mark) => {
        // `as const` keeps the literal type, so the key can index the rules.
        const key = `${MARKS[mark].key}_consume` as const;
        return (
          <ListRow
            key={key}
            title={`${mark}是否扣课`}
            value={(RULES[rules[key] ?? 'always_inquiry'] ?? RULES.always_inquiry).name}
            onPick={() => showSelectSetting(key)}
          />
        );
      })}
    </Rows>
  );
}
