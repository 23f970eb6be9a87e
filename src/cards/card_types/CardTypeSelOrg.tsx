/*
 * Fills the shared picker with the campuses that the request returns, putting a logo on the left
 * where `logo_uri` is not empty.
 */
import { OrgLogo } from '../../org/OrgLogo';
import { requestOrgCardTypesAvlOrds } from '../CardTypeApi';
import { type LimitPage, LimitPicker } from './LimitPicker';

/** The campuses where a card type counts. */
export default function CardTypeSelOrg(page: LimitPage) {
  return (
    <LimitPicker
      {...page}
      all="所有校区"
      load={async () => (await requestOrgCardTypesAvlOrds()).orgs}
      look={({ logo_uri }) => ({ left: !!logo_uri && <OrgLogo uri={logo_uri} /> })}
    />
  );
}
