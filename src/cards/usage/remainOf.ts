import type { OrderRights } from '../StudentCardApi/purchase';

/** What is left of a purchase, by the first field that the server sends. */
export function remainOf({ remain_count, remain_days, remain_yuan }: OrderRights) {
  const figures = [
    { value: remain_count, unit: '课时', label: '剩余课时' },
    { value: remain_days, unit: '天', label: '剩余时长' },
    { value: remain_yuan, unit: '元', label: '剩余储值额' },
  ];
  return (
    figures.find(({ value }) => value !== undefined) ?? { value: undefined, unit: '', label: '' }
  );
}
