import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import type { CardTypeSpec } from '../../cards/CardType';
import { SpecTexts } from '../../cards/card_types/SpecTexts';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';

interface Props extends Closable<CardTypeSpec> {
  /** The prices of the card type. */
  specs: CardTypeSpec[];
  /** What those read that the goods have already. */
  descs: string[];
}

/** Picks a price of a card type for goods. */
export const CardTypeGoodsSelectSpecModal = ({ specs, descs, close }: Props) => (
  <CommonBottomSheet
    title="从预设收费标准导入"
    dataSource={specs}
    renderItem={(spec) => (
      <Row
        key={spec.id}
        height={72}
        onPress={() => (descs.includes(spec.desc) ? toast('已存在该收费标准') : close(spec))}
      >
        <SpecTexts spec={spec} />
      </Row>
    )}
  />
);
