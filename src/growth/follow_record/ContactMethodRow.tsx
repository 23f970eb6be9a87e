/*
 * Shows the chosen contact method and opens the page that picks one; the setter travels along as a
 * parameter, so the choice lands in the form's state without an event or a reload.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { PickedRow } from '../../common/form/PickedRow';
import type { FollowRecord } from './useFollowRecord';

/** How the staff and the family were in touch. */
export function ContactMethodRow({ record }: { record: FollowRecord }) {
  const navigation = useNavigation();
  const { contact_method, setMethod } = record;
  return (
    <PickedRow
      label="沟通方式"
      placeholder="选择沟通方式"
      value={contact_method}
      onPress={() =>
        jumpPage(navigation, 'sel_contact_method', {
          contact_method,
          selectContactMethod: setMethod,
        })
      }
    />
  );
}
