import { ApiError, type Loading } from '../../app/api';
import { LocalizedString } from '../../app/LocalizationUtils';
import { useLoad } from '../../common/load/useLoad';

/** What the form for a new class offers. Where that fails, the page says what is missing. */
export const useCreateConfig = <Config>(get: (loading: Loading) => Promise<Config>) =>
  useLoad(
    (loading) =>
      get(loading).catch(() => {
        throw new ApiError(0, LocalizedString('获取班级配置失败,请重新获取'));
      }),
    { again: false },
  );
