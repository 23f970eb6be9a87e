/*
 * Lists the campuses below the current org with their principals, and leads to a campus's info
 * page or to the creation of a new one. One load gathers both the campuses and the facts about the
 * parent that the creation page needs.
 */
import { useNavigation } from '@react-navigation/native';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getRegionOrgs } from '../OrgApi/orgs';
import { OrgLogo } from '../OrgLogo';

/** The campuses under the headquarters or region that the user works in. */
export default function OrgsManage() {
  const navigation = useNavigation();
  // The parent's id and `share_staff` are read from the local org when the load runs and are
  // returned with the campuses. A new campus is thus created under the very parent whose list is
  // on screen.
  const loaded = useLoad(async (loading) => {
    const { id: parent_id, share_staff } = getLocalOrg();
    const { orgs = [] } = await getRegionOrgs({ parent_id }, loading);
    return { parent_id, share_staff, orgs };
  });

  // `parent` is what remains of the loaded data without `orgs`: `parent_id` and `share_staff`.
  // Both are handed on to `create_org` next to `is_region`.
  return (
    <Page>
      <Loaded {...loaded}>
        {({ orgs, ...parent }) => (
          <Scroll>
            <Rows>
              {drawEach(orgs, ({ org, lead }) => (
                <ListRow
                  left={!!org.logo_uri && <OrgLogo uri={org.logo_uri} />}
                  name={org.name}
                  note={`校区校长：${getUserNameStr(lead)}`}
                  onPress={() => jumpPage(navigation, 'org_info', { obj_org_id: org.id })}
                />
              ))}
              <AddRow
                title="增加新校区"
                onPress={() => jumpPage(navigation, 'create_org', { is_region: true, ...parent })}
              />
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
