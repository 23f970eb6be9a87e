/*
 * Lists the entries of one form page by page, with their total above and an export in the header.
 * The list and the export use the same smart_form_id but are separate requests, so the export
 * doesn't depend on how many pages have been loaded.
 */
import { StyleSheet } from 'react-native';
import { layout, space, text } from '../../app/look';
import { shareExportFile } from '../../app/NativeUtils/files';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { WithFigures } from '../../common/controls/WithFigures';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getSmartFormCollections, requestSmartFormCollectionsExport } from '../CrmApi/smartForms';
import type { SmartFormCollection } from './SmartForm';
import { SmartFormCollectionCell } from './SmartFormCollectionCell';

/** What parents have filled in, and the leads that they became. */
export default function SmartFormCollectionList({ smart_form_id = 0 }: { smart_form_id?: number }) {
  const list = usePagedList({
    // The id comes after the paging values, so nothing in them can replace it.
    load: (paging, loading) => getSmartFormCollections({ ...paging, smart_form_id }, loading),
    rows: ({ list = [] }) => list,
    id: ({ id }: SmartFormCollection) => id,
  });
  // The export is requested first and shared once it has arrived; if the request fails, there is
  // nothing to share.
  const share = useOneAtATime(async () =>
    shareExportFile(await requestSmartFormCollectionsExport({ smart_form_id })),
  );
  // Before the first answer, and when the total is 0, no line is put above the list.
  const count = list.first?.total_count;
  return (
    <Page right={<HeaderButton quiet title="导出" onPress={share} />}>
      <PagedList
        {...list}
        apart
        row={SmartFormCollectionCell}
        top={
          count ? (
            <WithFigures style={styles.count}>{`共收集到${count}条数据`}</WithFigures>
          ) : undefined
        }
        empty="暂无数据"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  count: { ...layout.column, ...text.small, paddingHorizontal: space.text, paddingVertical: 8 },
});
