/*
 * Picks staff, an organisation and learning stations, singly or several at once. Each handler
 * passes what the modal needs, awaits it, and stores the answer or, on null or undefined, the
 * value held when the row was pressed. Single and multiple choices are separate state, so the
 * follower does not affect the managers, nor one station the list of several.
 */
import { useState } from 'react';
import { getLocalOrg } from '../app/NativeUtils/store';
import { useModal } from '../app/useModal';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { SelChangeOrgTimetableModal } from '../org/SelChangeOrgTimetableModal';
import type { StaffMember } from '../org/StaffMember';
import { SelectSaffModal } from '../org/staff/SelectSaffModal';
import { type ChosenStaff, SelectSaffsModal } from '../org/staff/SelectSaffsModal';
import type { LearningStation } from '../resources/LearningStation';
import { SelectLearningStationModal } from '../resources/SelectLearningStationModal';
import {
  type ChosenStation,
  SelectLearningStationsModal,
} from '../resources/SelectLearningStationsModal';

export function OrgPickers() {
  const openModal = useModal();
  // `getLocalOrg` is passed, not called: React runs it once for the first value instead of on each
  // render. Picking another organisation changes this state only.
  const [org, setOrg] = useState<{ id: number; name: string }>(getLocalOrg);
  // Starts as an empty object, so `station.name` can be read before anything is picked.
  const [station, setStation] = useState<Partial<LearningStation>>({});
  const [stations, setStations] = useState<ChosenStation[]>([]);

  const [follower, setFollower] = useState<StaffMember>();
  const [managers, setManagers] = useState<ChosenStaff[]>([]);

  return (
    <Rows>
      <PickedRow
        label="跟进人"
        value={follower?.name}
        placeholder="选择员工"
        onPress={async () => setFollower((await openModal(SelectSaffModal)) ?? follower)}
      />
      <PickedRow
        label="管理员"
        value={managers.map(({ name }) => name).join('、')}
        placeholder="选择员工"
        onPress={async () =>
          setManagers((await openModal(SelectSaffsModal, { chosen: managers })) ?? managers)
        }
      />
      <PickedRow
        label="机构课表"
        value={org.name}
        onPress={async () =>
          setOrg((await openModal(SelChangeOrgTimetableModal, { org_id: org.id })) ?? org)
        }
      />
      <PickedRow
        label="教学点"
        value={station.name}
        placeholder="选择教学点"
        onPress={async () => {
          const options = { station, is_clear_button: true };
          // Only null or undefined falls back to the old station. Any object counts as an answer,
          // even one without a name, and then the row has no value to show.
          setStation((await openModal(SelectLearningStationModal, options)) ?? station);
        }}
      />
      <PickedRow
        label="多个场馆"
        value={stations.map(({ name }) => name).join('、')}
        placeholder="选择场馆"
        onPress={async () => {
          // Restricts the modal to the 'venue' type and passes id 2 as disabled, to show a row
          // that is barred from choice.
          const options = { chosen: stations, disabled_ids: [2], location_type: 'venue' };
          setStations((await openModal(SelectLearningStationsModal, options)) ?? stations);
        }}
      />
    </Rows>
  );
}
