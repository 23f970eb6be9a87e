import { StyleSheet } from 'react-native';
import { LOADING } from '../../app/api';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { useModalData } from '../../common/sheet/useModalData';
import { getScoreCategoryList } from '../MomentsAndTranscriptsApi';
import type { ScoreCategory } from './ScoreCategory';

interface Props extends Closable<ScoreCategory | Record<string, never>> {
  /** Those to choose from, to analyse one. Left out, they are all that the org has. */
  categories?: ScoreCategory[];
  current?: { id?: number };
}

/** Picks what scores are given for. Answers with an empty record when the choice has been cleared. */
export function SelectScoreCategoryModal({ categories, current, close }: Props) {
  const rows = useModalData(
    async () => categories ?? (await getScoreCategoryList(LOADING)).list ?? [],
  );
  if (!rows) return null;
  return (
    <CommonBottomSheet
      title={categories ? '请选择要分析的成绩考核' : '选择成绩考核'}
      clearSelect={!categories && rows.length ? () => close({}) : undefined}
      dataSource={rows}
      empty="暂未设置成绩考核，请先进行设置"
      renderItem={(category) => (
        <OptionRow chosen={category.id === current?.id} onPress={() => close(category)}>
          <Text style={text.row}>
            {category.title}
            {category.deleted && <Text style={styles.deleted}> (已删除) </Text>}
          </Text>
        </OptionRow>
      )}
    />
  );
}

const styles = StyleSheet.create({ deleted: { color: color.mute } });
