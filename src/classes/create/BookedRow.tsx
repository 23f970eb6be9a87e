import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { SwitchRow } from '../../common/form/SwitchRow';

interface Props {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** Whether students book the lessons of a new class, by the rules of the org. */
export const BookedRow = (props: Props) => (
  <>
    <Rows>
      <SwitchRow label="开启约课" {...props} />
    </Rows>
    <FormNote>默认使用机构的约课配置，创建后也可为本班自定义</FormNote>
  </>
);
