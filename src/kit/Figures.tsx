/*
 * Shows figures and attendance rings side by side in two cards.
 */
import { toast } from '../app/NativeUtils/feedback';
import { Card } from '../common/controls/Card';
import { Figure } from '../common/controls/Figure';
import { Ring } from '../common/controls/Ring';
import { SideBySide } from '../common/controls/SideBySide';

/**
 * A figure takes a plain number or text already formatted. The rings run through the cases: 11
 * signed and 1 on leave fill 12, 8 with 2 and 1 leave 3 of 14 unaccounted for, none of 16 signed,
 * and 9 of 9.
 */
export const Figures = () => (
  <>
    <Card title="课卡剩余" onPress={() => toast('课卡剩余')}>
      <SideBySide>
        <Figure caption="课时剩余" value={8642} unit="课时" />
        <Figure caption="总流入" value="¥12.85万" />
      </SideBySide>
    </Card>
    <Card>
      <SideBySide>
        <Ring caption="签到" signed={11} leave={1} total={12} />
        <Ring caption="签到" signed={8} leave={2} absent={1} total={14} />
        <Ring caption="签到" signed={0} total={16} />
        <Ring caption="签到" signed={9} total={9} />
      </SideBySide>
    </Card>
  </>
);
