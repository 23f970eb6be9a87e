import { CommonEditAttachmentsView } from '../../common/attachments/CommonEditAttachmentsView';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { TranscriptForm } from './useTranscriptForm';

/** Rows over the scores: their name, and what they are given for. */
export const TranscriptNames = ({ form }: { form: TranscriptForm }) => (
  <>
    <FieldRow label="成绩名称" placeholder="输入名称" value={form.title} onChange={form.setTitle} />
    <PickedRow
      label="成绩考核"
      value={form.category.title}
      placeholder="选择成绩考核"
      onPress={form.selectCategory}
    />
  </>
);

/** Cards under the scores: what is said to them, and who may see it all. */
export const TranscriptComment = ({ form }: { form: TranscriptForm }) => (
  <>
    <LongText placeholder="成绩点评" value={form.content} onChange={form.setContent}>
      <CommonEditAttachmentsView
        ref={form.editor}
        attachments={form.attachments}
        supportSelectTypes={['image']}
      />
    </LongText>
    <Rows>
      <SwitchRow label="仅机构可见" isOn={form.org_only_visible} onChange={form.setOrgOnly} />
    </Rows>
  </>
);
