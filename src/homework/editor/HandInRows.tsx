/*
 * Offers handing in, the deadline and the scoring as rows, showing just those that apply to the
 * type. The switch reports through `change`, while the other two rows open pages with the present
 * values and take no result here; the deadline, for one, travels back as the `changeDeadline`
 * event. A stored deadline that has passed sends the start of its own day along as the first day
 * to choose, and otherwise the deadline page falls back to today.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { assignmentDateStr } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { AssignmentType } from '../Assignment';
import type { HomeworkScoreRule } from '../HomeworkScoreRule';
import type { AssignmentForm } from './AssignmentForm';

interface Props {
  type: AssignmentType;
  form: AssignmentForm;
  change: (fresh: Partial<AssignmentForm>) => void;
  /**
   * Without a `score_type` there is no rule to edit, so the setting page is given an empty object
   * instead.
   */
  scoring: HomeworkScoreRule;
  /** Whose rule the scoring can become. */
  class_id: number;
  /** The deadline that an edited homework has had so far. */
  stored?: number;
}

/**
 * Called for a deadline other than 0 only; for 0 the row gets an empty value and its placeholder.
 */
const deadlineText = (deadline: number) => {
  const { date_str, hhmm } = assignmentDateStr(deadline);
  return `${date_str} ${hhmm}`;
};

/** A deadline that has passed can be kept, or moved from its own day on. */
const firstDay = (deadline = 0) =>
  deadline && deadline < Date.now() / 1000
    ? `${dayjs.unix(deadline).startOf('day').unix()}`
    : undefined;

/** Whether students hand something in, by when, and how it is scored. */
export function HandInRows({ type, form, change, scoring, class_id, stored }: Props) {
  const navigation = useNavigation();
  const { submit_online, deadline } = form;
  // Other types have no switch and no deadline here, and their scoring row shows whatever
  // `submit_online` says.
  const isHomework = type === 'normal';
  return (
    <Rows>
      {isHomework && (
        <SwitchRow
          label="需要在线提交作业"
          isOn={submit_online}
          onChange={(isOn) => change({ submit_online: isOn })}
        />
      )}
      {isHomework && submit_online && (
        <PickedRow
          label="截止时间"
          value={deadline ? deadlineText(deadline) : ''}
          placeholder="无"
          onPress={() =>
            jumpPage(navigation, 'deadline_setting', {
              deadline,
              edit_deadline_min_date: firstDay(stored),
            })
          }
        />
      )}
      {(!isHomework || submit_online) && (
        <PickedRow
          label="评分设置"
          value={scoring.desc}
          placeholder="无"
          onPress={() =>
            jumpPage(navigation, 'homework_score_setting', {
              from: 'assignment_edit',
              class_id,
              homework_score_setting: scoring.score_type ? scoring : {},
            })
          }
        />
      )}
    </Rows>
  );
}
