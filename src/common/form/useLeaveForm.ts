import { useGoBack } from '../../app/navigation';
import { ask } from '../ask';

/**
 * The way out of a form with much to type, for the arrow as for the system's back:
 * `<Page onBack={leave}>`. It asks first once something has changed.
 */
export function useLeaveForm(isChanged: () => boolean, question = '确定放弃已填写的内容？') {
  const goBack = useGoBack();
  return async () => {
    if (!isChanged() || (await ask(question, { destructive: true }))) goBack();
  };
}
