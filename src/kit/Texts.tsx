/*
 * Ways of showing text, stacked in one card: a name with a tag, a sentence with figures in it,
 * labelled facts, lines with a title and value, and long text cut to a number of lines. It keeps
 * no state; the one press it handles raises a toast.
 */
import { View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { Card } from '../common/controls/Card';
import { Facts } from '../common/controls/Facts';
import { FoldedText } from '../common/controls/FoldedText';
import { InfoLine } from '../common/controls/InfoLine';
import { NameLine } from '../common/controls/NameLine';
import { Said } from '../common/controls/Said';
import { Tag } from '../common/controls/Tag';
import { WithFigures } from '../common/controls/WithFigures';

/**
 * Shown twice below, with a limit of one line and then of two, so it has to stay long enough to
 * run past both.
 */
const NOTE = '花生、芒果过敏，课间点心先问过妈妈。周三、周五妈妈不方便接电话，急事打爸爸手机。';

export const Texts = () => (
  <Card>
    <View style={{ gap: 12 }}>
      <NameLine name="暑期创意美术与手工综合体验班（周六上午）">
        <Tag title="共享" tone="blue" />
      </NameLine>
      <WithFigures>购买50课时，剩余18.5课时</WithFigures>
      <Facts facts={{ 停课时间: '2027-01-04', 停课原因: '期末考试', 备注: '' }} />
      <View>
        <InfoLine title="来源渠道" value="老学员介绍" />
        <InfoLine title="实收金额" value="¥1926.35" figure onPress={() => toast('实收金额')} />
      </View>
      <FoldedText text={NOTE} maxLines={1} />
      <Said lines={2}>{NOTE}</Said>
    </View>
  </Card>
);
