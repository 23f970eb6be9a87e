import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';

/** What an order puts into the student's wallet, in fen. */
export const StudentOrderDetailWalletItem = ({
  wallet_items,
}: {
  wallet_items: { amount?: number }[];
}) => (
  <Card title="电子钱包充值">
    {wallet_items.map(({ amount = 0 }, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two may be alike
      <Text key={place} style={text.body}>{`充值: ${amount / 100}元`}</Text>
    ))}
  </Card>
);
