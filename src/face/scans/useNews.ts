import { useLoad } from '../../common/load/useLoad';
import {
  type FaceScanDay,
  getFaceScanRecordGetNew,
  type ScanFilter,
} from '../FaceRecognitionApi/scans';

const PAUSE = 2000;

interface News {
  have_new_record?: boolean;
  /** The list that they are missing in. */
  since?: FaceScanDay;
}

/** Whether scans have come in since the list was loaded. It looks out for them until there are some. */
export function useNews(isLooking: boolean, filter_status: ScanFilter, since?: FaceScanDay) {
  const face_scan_record_id = since?.list?.[0]?.face_scan_record?.id;
  const isNews = (news: News) => news.since === since && !!news.have_new_record;
  const { data = {} } = useLoad(
    async (): Promise<News> => {
      if (!isLooking) return {};
      const known = face_scan_record_id ? { face_scan_record_id } : {};
      const { have_new_record } = await getFaceScanRecordGetNew({ filter_status, ...known });
      return { have_new_record, since };
    },
    { again: false, every: isLooking ? PAUSE : undefined, until: isNews },
  );
  return isLooking && isNews(data);
}
