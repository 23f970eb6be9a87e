/*
 * Shows two rows for a lead, the salesman and the intention, and keeps no state of its own. One is
 * picked on another page that calls back, the other from a list of choices, and both report
 * through `onChange`.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { choose } from '../../common/choose';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { INTENTIONS } from '../../crm/Leads';
import type { Filled } from './RecordForm';

interface Props extends Pick<Filled, 'salesman' | 'intention'> {
  /**
   * Gets just the part that was picked, so the owner has to merge it into the rest: replacing the
   * whole would lose the other value.
   */
  onChange: (changed: Pick<Filled, 'salesman' | 'intention'>) => void;
}

/** Who is to talk with a new lead, and how much they want to enrol. */
export function LeadRows({ salesman, intention, onChange }: Props) {
  const navigation = useNavigation();
  return (
    <Rows>
      <PickedRow
        label="线索跟进人"
        placeholder="选择跟进人"
        value={salesman && getUserNameStr(salesman)}
        onPress={() =>
          jumpPage(navigation, 'sel_student_salesman', {
            sel_student_salesman: salesman,
            selectSalesman: (salesman) => onChange({ salesman }),
          })
        }
      />
      <PickedRow
        label="意向度"
        placeholder="选择意向度"
        value={intention}
        onPress={async () => {
          // The answer serves as an index into `INTENTIONS`. One that matches no entry gives
          // `undefined`, and the old value stays.
          const chosen = INTENTIONS[await choose([...INTENTIONS], { title: '选择意向度' })];
          if (chosen) onChange({ intention: chosen });
        }}
      />
    </Rows>
  );
}
