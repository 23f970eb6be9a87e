/*
 * Edits the rules for missed lessons, either for the whole org or, with a class_id, for one class.
 * The org's rules are loaded here, followed by the classes that differ. Opening one of those jumps
 * to this same page again with its id, name and rules as params, so the class view loads nothing
 * and starts from what it was handed.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { ReadOnly } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Scroll } from '../../common/form/Scroll';
import { Fixed } from '../../common/load/Fixed';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  getLessConsumeSettings,
  getOrgLessonConsumeSettingsClasses,
  requestEditLessConsumeSettings,
  requestOrgLessonConsumeAddClass,
  requestOrgLessonConsumeDeleteClass,
} from '../OrgApi/rules';
import { ClassesApart } from './ClassesApart';
import type { ConsumeRules } from './ConsumeRules';
import { ConsumeRulesRows } from './ConsumeRulesRows';

/**
 * ReadOnly adds read_only, which the org's view passes on to a class and which decides whether
 * that view is fixed.
 */
interface Props extends ReadOnly {
  /** One that has rules of its own; without it they are the org's. */
  class_id?: number;
  class_name?: string;
  /**
   * The rules as the list of classes had them; if missing, the class starts with none set.
   */
  lesson_consume_setting?: ConsumeRules;
}

/** Whether students are charged for lessons that they miss. */
export default function LessonConsumeSettings({ class_id, class_name, ...given }: Props) {
  return (
    <Page name={class_name}>
      {class_id ? (
        <Fixed value={!!given.read_only}>
          <OfClass class_id={class_id} given={given.lesson_consume_setting ?? {}} />
        </Fixed>
      ) : (
        <OfOrg />
      )}
    </Page>
  );
}

/**
 * The given rules are only the initial state. After an edit the server's reply takes their place,
 * and a reply without rules leaves none, so the rows show 总是询问.
 */
function OfClass({ class_id, given }: { class_id: number; given: ConsumeRules }) {
  const [rules, setRules] = useState(given);
  async function change(changed: ConsumeRules) {
    // Sends just the changed rule along with the class. Without class_id the same request edits
    // the org's rules.
    const reply = await requestEditLessConsumeSettings({ class_id, ...changed });
    setRules(reply.lesson_consume_setting ?? {});
  }
  return (
    <Scroll>
      <ConsumeRulesRows rules={rules} onChange={change} />
    </Scroll>
  );
}

function OfOrg() {
  const navigation = useNavigation();
  const loaded = useLoad(getLessConsumeSettings);
  // Here the reply is ignored and the settings are loaded again, after the edit has gone through
  // so that they include it.
  async function change(changed: ConsumeRules) {
    await requestEditLessConsumeSettings(changed);
    loaded.reload();
  }
  return (
    <LoadedSettings {...loaded}>
      {({ lesson_consume_setting = {}, read_only }) => (
        <Scroll>
          <ConsumeRulesRows rules={lesson_consume_setting} onChange={change} />
          <ClassesApart
            load={getOrgLessonConsumeSettingsClasses}
            add={requestOrgLessonConsumeAddClass}
            remove={requestOrgLessonConsumeDeleteClass}
            open={({ id, name, lesson_consume_setting }) =>
              jumpPage(navigation, 'lesson_consume_settings', {
                class_id: id,
                class_name: name,
                lesson_consume_setting,
                read_only,
              })
            }
          />
        </Scroll>
      )}
    </LoadedSettings>
  );
}
