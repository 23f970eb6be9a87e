import type { ConsumeTrend, ConsumeType } from './AnalysisApi/consumption';

/** What came off cards: class hours, and stored value where the school sells it. */
export async function askConsumption(ask: (type: ConsumeType) => Promise<ConsumeTrend>) {
  const hours = await ask('class_hour');
  const sellsValue = hours.support_card_categories?.includes('fee');
  return { hours, fees: sellsValue ? await ask('fee') : undefined };
}
