/*
 * Shows the org's trials under a header button that opens `enroll_student` with `is_trial` set.
 * Paging and rows are left to `Trials`; this page only supplies the request and unwraps
 * `trial_lessons_records` from its reply.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { getTrialLessons } from '../../org/OrgApi/trials';
import { Trials } from './Trials';

/** Whoever tries lessons of the org. */
export default function TrialLessonList() {
  const navigation = useNavigation();
  const add = () => jumpPage(navigation, 'enroll_student', { is_trial: true });
  return (
    <Page right={<IconButton icon={Plus} label="新增试听" onPress={add} />}>
      <Trials
        load={async (paging, loading) =>
          (await getTrialLessons(paging, loading)).trial_lessons_records
        }
      />
    </Page>
  );
}
