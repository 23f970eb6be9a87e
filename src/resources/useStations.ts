import { LOADING } from '../app/api';
import { LANGUAGE_IS_EN, LocalizedString } from '../app/LocalizationUtils';
import { useModalData } from '../common/sheet/useModalData';
import { getLearningStationList } from './ResourceApi';

export interface StationsOptions {
  title?: string;
  /** What the org calls its places: a "venue" is "场馆". */
  location_type?: string;
}

/** The teaching sites of a picker with its title. */
export function useStations({ title, location_type }: StationsOptions) {
  const loaded = useModalData(() => getLearningStationList(LOADING));
  if (!loaded) return;
  const place = location_type === 'venue' ? '场馆' : '教学点';
  const words = ['选择', place].map((word) => LocalizedString(word));
  return {
    title: title || words.join(LANGUAGE_IS_EN ? ' ' : ''),
    dataSource: loaded.learning_stations ?? [],
  };
}
