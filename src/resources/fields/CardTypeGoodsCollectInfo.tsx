import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import {
  getLocalSubmitFieldArrayByShowFieldArray,
  getServerSubmitFieldArrayByShowFieldArray,
} from '../../common/CommonUtils/customFields';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestReceiptOrderChangeFileds } from '../../settlement/ReceiptOrderApi';
import { FormFields } from './FormFields';
import { useFormFields } from './useFormFields';

interface Props {
  variable_fields?: CustomFieldDef[];
  /** The fields are a receipt order's, not those of goods. */
  is_receipt_order?: boolean;
  /** The receipt order is still being written. */
  is_create?: boolean;
  /** The fields are stored here; otherwise whoever opened the page has them back. */
  from?: 'receipt_order_detail';
  receipt_order_id?: number;
  didChangeFinish?: (fields: CustomFieldDef[]) => void;
}

/** What buyers and payers are asked for besides their name. */
export default function CardTypeGoodsCollectInfo({
  variable_fields,
  is_receipt_order,
  is_create,
  receipt_order_id = 0,
  ...props
}: Props) {
  const goBack = useGoBack();
  const form = useFormFields(
    is_receipt_order ? 'receipt_order' : 'create_smart_form_goods',
    variable_fields,
  );
  const { fields } = form;

  const confirm = useSubmit(async () => {
    if (props.from === 'receipt_order_detail') {
      const sent = getServerSubmitFieldArrayByShowFieldArray(fields);
      if (!sent) return;
      await requestReceiptOrderChangeFileds({ receipt_order_id, fields: sent });
    } else {
      const kept = getLocalSubmitFieldArrayByShowFieldArray(fields);
      if (!kept) return;
      props.didChangeFinish?.(kept);
    }
    goBack();
  });

  return (
    <Page right={<HeaderButton title={is_create ? '确定' : '提交'} onPress={confirm} />}>
      <Scroll>
        <FormNote>除姓名外，还可以要求家长/学员提交的个人信息</FormNote>
        <FormFields {...form} />
      </Scroll>
    </Page>
  );
}
