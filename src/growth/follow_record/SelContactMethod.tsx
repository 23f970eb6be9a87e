/*
 * Loads the contact methods and hands the picked one back through the callback that came with the
 * page's parameters.
 */
import { named, PickOne } from '../../common/form/PickOne';
import { useLoad } from '../../common/load/useLoad';
import { requestActivityContactMethod } from '../../students/StudentApi/activities';

interface Props {
  /** The present one. */
  contact_method?: string;
  /**
   * Gets the `id` of the picked entry, which the form shows and sends as it is.
   */
  selectContactMethod?: (method: string) => void;
}

/** How the school and a family were in touch. */
export default function SelContactMethod({ contact_method, selectContactMethod }: Props) {
  const methods = useLoad(
    async () => named((await requestActivityContactMethod()).contact_method),
    { again: false },
  );
  return (
    <PickOne {...methods} chosen={contact_method} onPick={({ id }) => selectContactMethod?.(id)} />
  );
}
