import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { AppState } from 'react-native';
import { LOADING } from '../../app/api';
import { getLocalCache } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { requestOrgList } from '../../org/OrgApi/orgs';

/** Goes on to the org list when the app comes back and somebody has added the user to an org. */
export function useAddedMeanwhile() {
  const navigation = useNavigation();

  const look = useCallback(async () => {
    if (!getLocalCache('auth_token')) return;
    const { orgs, orgs_in_group } = await requestOrgList(LOADING);
    if (!navigation.isFocused() || !(orgs?.length || orgs_in_group?.length)) return;
    jumpPage(navigation, 'select_org_list', { is_hide_back: true });
  }, [navigation]);

  useFocusEffect(
    useCallback(() => {
      const listener = AppState.addEventListener('change', (state) => {
        if (state === 'active') look();
      });
      return () => listener.remove();
    }, [look]),
  );
}
