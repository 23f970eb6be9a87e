import { LOADING, type Loading } from '../../app/api';
import { getClassHomeworkScoreSetting } from '../../classes/ClassSettingApi';
import { useLoad } from '../../common/load/useLoad';

/** How a class's homework is scored: its own rule, which holds until another one is chosen. */
export function useClassRule(class_id: number) {
  const load = async (loading?: Loading) => {
    if (!class_id) return {};
    return (await getClassHomeworkScoreSetting({ class_id }, loading)).homework_score_setting ?? {};
  };
  const { data, error } = useLoad(() => load(), { again: false });
  /** For whoever sends the form before the rule is there. One that failed to load is none. */
  const awaitRule = async () => data ?? (error ? {} : load(LOADING));
  return { rule: data, awaitRule };
}
