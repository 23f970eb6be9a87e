/*
 * Lets the user pick a channel by its name. The names are loaded as plain strings and turned into
 * rows by `named`, so the chosen name also serves as the id to mark.
 */
import { named, PickOne } from '../../common/form/PickOne';
import { useLoad } from '../../common/load/useLoad';
import { getStudentChannelNames } from '../StudentApi/choices';

interface Props {
  sel_channel_name?: string;
  selectChannelName?: (name: string) => void;
}

export default function SelStudentChannelName({ sel_channel_name, selectChannelName }: Props) {
  const channels = useLoad(async (loading) =>
    named((await getStudentChannelNames(loading)).channel_names),
  );
  return (
    <PickOne
      {...channels}
      chosen={sel_channel_name}
      onPick={({ name }) => selectChannelName?.(name)}
    />
  );
}
