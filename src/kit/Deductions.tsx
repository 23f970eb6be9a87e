/*
 * Edits how much is deducted from each of three card categories.
 */
import { useState } from 'react';
import { CategoryConsumes } from '../attendance/CategoryConsumes';
import type { CardDeductions } from '../common/CardCategory';

export function Deductions() {
  // Only class_hour starts with an entry, so the other two categories show how they look without
  // one.
  const [value, setValue] = useState<CardDeductions>({ class_hour: { count: 1.5 } });
  return (
    <CategoryConsumes
      categories={['class_hour', 'fee', 'duration']}
      value={value}
      onChange={setValue}
    />
  );
}
