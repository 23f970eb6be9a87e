/*
 * Lets the user pick a grade, with a note above the rows on whether grades go up by themselves.
 * The note is left out when the server sent no configuration.
 */
import { StyleSheet } from 'react-native';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { named, PickOne } from '../../common/form/PickOne';
import { useLoad } from '../../common/load/useLoad';
import { getStudentGradeNames } from '../StudentApi/choices';

interface Props {
  sel_grade?: string;
  selectGrade?: (grade: string) => void;
}

export default function SelStudentGrade({ sel_grade, selectGrade }: Props) {
  // The answer is taken apart here because the note needs its configuration while `PickOne` needs
  // rows. Until it has come, `data` is passed on as `undefined` and not as an empty list.
  const { data, ...loaded } = useLoad(getStudentGradeNames);
  const { view_config: config = {} } = data ?? {};
  const upgrades = config.student_auto_upgrade;
  return (
    <PickOne
      {...loaded}
      data={data && named(data.grades_names)}
      chosen={sel_grade}
      top={
        Object.keys(config).length > 0 && (
          <Text style={[styles.note, upgrades && styles.upgrades]}>
            {upgrades ? '已开启自动升级' : '学年级未开启自动升级，如需配置请联系工作人员'}
          </Text>
        )
      }
      onPick={({ name }) => selectGrade?.(name)}
    />
  );
}

const styles = StyleSheet.create({
  note: { ...text.small, paddingHorizontal: space.text, paddingBottom: 8, color: color.absent },
  upgrades: { color: color.ink2 },
});
