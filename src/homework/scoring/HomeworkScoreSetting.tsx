/*
 * Lets a teacher choose how homework is scored, in one of two modes set by `from`. For a class,
 * changes stay on the page until the save button sends them; otherwise each change is emitted at
 * once as `homework_score_setting_change`, and saving as the class's default is an extra. Either
 * way a choice runs through `change`, which updates `isOn` and `rule`, and the rows are drawn from
 * those two. The org's level lists are loaded first, and nothing but the page frame shows before
 * they arrive.
 */
import { isEqual } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { emit } from '../../app/events';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { requestClassHomeworkScoreSetting } from '../../classes/ClassSettingApi';
import { chooseAction } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { useSelectScore } from '../../growth/scores/useSelectScore';
import { getOrgScoreDefaultLevelRanges } from '../../org/OrgApi/rules';
import { type HomeworkScoreRule, type ScoreLevelRange, scoringText } from '../HomeworkScoreRule';

interface Props {
  /** A class's own rule is saved; that of an assignment goes back to its form with each change. */
  from?: 'class_detail' | 'assignment_edit';
  class_id?: number;
  /** What it begins with. */
  homework_score_setting?: HomeworkScoreRule;
}

/**
 * The keys double as the list of types this page can edit, see `isKnown`; the values are the
 * labels that `selectType` compares with.
 */
const TYPES = { score: '分数', star: '星级', level: '等级' };

/**
 * The description is worked out from the finished rule, so the two can't disagree: `upTo('star',
 * 3)` gets the text "星级（三星）".
 */
const upTo = (score_type: 'score' | 'star', full_score: number): HomeworkScoreRule => {
  const rule = { score_type, full_score };
  return { ...rule, desc: scoringText(rule) };
};
const byLevels = ({ range, desc }: ScoreLevelRange): HomeworkScoreRule => ({
  score_type: 'level',
  level_range: range,
  desc: scoringText({ score_type: 'level' }, desc),
});

/** How homework is scored: by points, by stars or by levels, or not at all. */
export default function HomeworkScoreSetting({
  from,
  class_id = 0,
  homework_score_setting: given = {},
}: Props) {
  const goBack = useGoBack();
  const selectScore = useSelectScore();
  const ofClass = from === 'class_detail';
  // An absent or empty `score_type` means that homework isn't scored.
  const [isOn, setOn] = useState(!!given.score_type);
  /** It is kept while scoring is off. A list of levels that the org doesn't know stays, too. */
  const [rule, setRule] = useState(given);
  const { data } = useLoad(
    () =>
      getOrgScoreDefaultLevelRanges().catch((error) => {
        // Leaves the page, since it has nothing to show without the lists. The error is thrown
        // again so that `useLoad` still sees a failed load and not an empty answer.
        goBack();
        throw error;
      }),
    { again: false },
  );
  const lists = data?.default_level_ranges ?? [];
  const { score_type, full_score, level_range = [] } = rule;
  // No type yet counts as known, so scoring can be switched on. A type outside `TYPES` shows a
  // notice in place of the controls, which keeps the rule from being overwritten here.
  const isKnown = !score_type || score_type in TYPES;

  // `on` defaults to true because picking any value implies scoring; only the switch passes its
  // own. Switching off keeps `next` in the state but emits an empty rule, so switching on again
  // brings the old choice back.
  function change(next: HomeworkScoreRule, on = true) {
    setOn(on);
    setRule(next);
    if (!ofClass) emit('homework_score_setting_change', on ? next : {});
  }
  const save = useSubmit(async () => {
    // `desc` is a text for display and isn't sent. With scoring off, an empty `score_type` goes
    // out instead of the rule that is still held in the state.
    const { desc: _, ...kept } = rule;
    await requestClassHomeworkScoreSetting({ class_id, ...(isOn ? kept : { score_type: '' }) });
    // Only the class's own page closes after saving; on the way to an assignment the user stays
    // and gets a toast.
    if (ofClass) goBack();
    else toast('本班评分方式设置成功');
  });

  function selectType() {
    // What each type starts with when it is picked. They are functions, so a rule is built only
    // for the type that is chosen. Without any lists the spread of 0 adds nothing, and levels
    // aren't offered.
    const first = {
      分数: () => upTo('score', 100),
      星级: () => upTo('star', 5),
      ...(lists.length && { 等级: () => byLevels(lists[0]) }),
    };
    const actions = Object.entries(first).map(([name, rule]) => [
      name,
      () => name !== TYPES[score_type || 'score'] && change(rule()),
    ]);
    return chooseAction(Object.fromEntries(actions), { title: '选择评分方式' });
  }
  const selectTotal = async () => {
    const total = await selectScore(full_score);
    // No total, or 0, leaves the rule as it was.
    if (total) change(upTo('score', total));
  };
  const selectStars = () =>
    chooseAction(
      { 五星: () => change(upTo('star', 5)), 三星: () => change(upTo('star', 3)) },
      { title: '选择满星数量' },
    );
  // The descriptions become the keys of the menu, so of two lists with the same description only
  // the later one can be picked.
  const selectLevels = () =>
    chooseAction(
      Object.fromEntries(lists.map((list) => [list.desc, () => change(byLevels(list))])),
      { title: '选择级别' },
    );

  return (
    <Page right={ofClass && <HeaderButton title="保存" onPress={save} />}>
      {data && !isKnown && <Text style={styles.old}>请升级最新版本进行修改</Text>}
      {data && isKnown && (
        <Scroll>
          <Rows>
            <SwitchRow
              label="作业评分"
              isOn={isOn}
              onChange={(on) => change(score_type ? rule : upTo('score', 100), on)}
            />
            {isOn && (
              <PickedRow
                label="评分方式"
                value={LocalizedString(TYPES[score_type || 'score'])}
                onPress={selectType}
              />
            )}
            {isOn && score_type === 'score' && (
              <PickedRow label="满分" value={String(full_score)} onPress={selectTotal} />
            )}
            {isOn && score_type === 'star' && (
              <PickedRow label="满星数量" value={String(full_score)} onPress={selectStars} />
            )}
            {isOn && score_type === 'level' && (
              <PickedRow
                label="级别"
                value={
                  lists.find(({ range }) => isEqual(range, level_range))?.desc ??
                  level_range.join('')
                }
                onPress={selectLevels}
              />
            )}
          </Rows>
          {!ofClass && !!class_id && (
            <Text style={styles.asDefault} role="button" onPress={save}>
              {LocalizedString('设为本班默认评分方式')}
            </Text>
          )}
        </Scroll>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  old: { ...text.small, padding: space.text, textAlign: 'center' },
  asDefault: { ...text.small, paddingHorizontal: space.text, paddingVertical: 13 },
});
