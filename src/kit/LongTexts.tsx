/*
 * Keeps the text in state, so typing comes back to `LongText` as its value.
 */
import { useState } from 'react';
import { LongText } from '../common/form/LongText';

export function LongTexts() {
  const [text, setText] = useState(
    '316不锈钢内胆，六小时长效保温。杯身印有学员自己设计的星空图案，兑换后到前台领取。',
  );
  return <LongText value={text} onChange={setText} placeholder="请输入商品介绍" />;
}
