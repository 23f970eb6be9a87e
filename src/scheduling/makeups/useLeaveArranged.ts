import { useNavigation } from '@react-navigation/native';
import { popToPage, useGoBack } from '../../app/navigation';

/** Where a make-up was begun, if not on the lesson that was missed. */
export type MakeupOrigin = 'select_wait_makeup_lesson';

/** Leaves a page that has arranged a make-up, for the one where it was begun. */
export function useLeaveArranged(from?: MakeupOrigin) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  return () => (from ? popToPage(navigation, 'makeup') : goBack());
}
