/*
 * Fills the shared picker with the teaching sites and shows each address as its note; the title,
 * ids and callback come from the opener.
 */
import { LOADING } from '../../app/api';
import { getLearningStationList } from '../../resources/ResourceApi';
import { type LimitPage, LimitPicker } from './LimitPicker';

/** The teaching sites where a card type counts. */
export default function CardTypeSelLearningStation(page: LimitPage) {
  return (
    <LimitPicker
      {...page}
      all="所有教学点"
      load={async () => (await getLearningStationList(LOADING)).learning_stations}
      look={({ address }) => ({ note: address })}
    />
  );
}
