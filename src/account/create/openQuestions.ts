import { CommonActions } from '@react-navigation/native';
import type { Navigation } from '../../app/navigation';

const FOUNDING = ['select_create_or_join_org', 'create_org'];

/** Asks about an org that has just been founded. What lies under the questions is the org list. */
export const openQuestions = (navigation: Navigation, trial_application_id: number) =>
  navigation.dispatch((state) => {
    const routes = [
      ...state.routes.filter(({ name }) => !FOUNDING.includes(name)),
      { name: 'select_org_list', params: { is_hide_back: true } },
      { name: 'submit_other_org_info', params: { trial_application_id } },
    ];
    return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
  });
