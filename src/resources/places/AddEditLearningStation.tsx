/*
 * Adds a learning station or edits one, depending on whether the one passed in has an id. Name and
 * address are state here; the note hook keeps the description and passes its part to the callback
 * that writes. Unlike the classroom form it loads nothing beforehand, so it can be filled in and
 * saved at once.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSubmit } from '../../common/form/useSubmit';
import type { LearningStation } from '../LearningStation';
import {
  getLearningStationList,
  requestAddLearningStation,
  requestEditLearningStation,
} from '../ResourceApi';

interface Props {
  /** Left out, or without an id, a new one is made. */
  learning_station?: Partial<LearningStation>;
}

/**
 * Gives the same keys as `written` does, with missing texts as empty ones, so that a station
 * without an address compares equal to an untouched address field.
 */
const fieldsOf = ({ name = '', address = '', ...note }: Partial<LearningStation>) => ({
  name,
  address,
  ...noteOf(note),
});

export default function AddEditLearningStation({ learning_station = {} }: Props) {
  const { id: learning_station_id } = learning_station;
  const goBack = useGoBack();
  const [name, setName] = useState(learning_station.name ?? '');
  const [address, setAddress] = useState(learning_station.address ?? '');
  const note = usePicturedNote(learning_station);

  const submit = useSubmit(async () => {
    // One message at a time: with both texts empty, the name is asked for first and the address on
    // the next try.
    if (!name) return toast('请输入教学点名字');
    if (!address) return toast('请输入教学点地址');
    const isSaved = await note.save(async (more) => {
      const written = { name, address, ...more };
      if (!learning_station_id) return requestAddLearningStation(written);
      // The station may have changed since the form was opened, so the stored one is fetched just
      // before the edit is written.
      const { learning_stations = [] } = await getLearningStationList(LOADING);
      const now = learning_stations.find(({ id }) => id === learning_station_id);
      // A station missing from the list is compared with itself as it was opened, so the typed
      // values meet no foreign change.
      return requestEditLearningStation({
        ...keepTheirs(written, fieldsOf(learning_station), fieldsOf(now ?? learning_station)),
        learning_station_id,
      });
    });
    // Leaves only after a successful save; otherwise the typed texts would be lost.
    if (isSaved) goBack();
  });

  return (
    <Page
      dropsTyped
      title={learning_station_id ? '编辑教学点' : '新增教学点'}
      right={<HeaderButton title="保存" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <FieldRow label="名称" value={name} onChange={setName} placeholder="输入教学点名字" />
          <FieldRow label="地址" value={address} onChange={setAddress} placeholder="输入详细地址" />
        </Rows>
        <PicturedNote {...note.input} placeholder="输入教学点描述(学员可见)" />
      </Scroll>
    </Page>
  );
}
