/*
 * Shows one of two student lists under a title that doubles as the mode menu, and exports the one
 * on show. The current students come from useOrgStudents, whose state lives here and so outlasts a
 * visit to the history; the past ones are left to HistoryStudents, which hands its total back
 * through setHistoryCount. The flag isHistory decides which count the title carries, which list is
 * drawn and which parameters an export sends.
 */
import FileDown from 'lucide-react-native/icons/file-down';
import { useState } from 'react';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { shareExportFile } from '../../app/NativeUtils/files';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { TitleMenu } from '../../common/controls/TitleMenu';
import { filterParams } from '../filters/StudentFilterSection';
import { useStudentFilters } from '../filters/useStudentFilters';
import { StudentLetterList } from '../list/StudentLetterList';
import { useOpenStudent } from '../list/useOpenStudent';
import { useOrgStudents } from '../list/useOrgStudents';
import { getExportOrgStudents, getOrgStudentIds } from '../StudentApi/lists';
import { HistoryStudents } from './HistoryStudents';

/** All students of the org: those of today under their letters, or those who have left. */
export default function StudentInProgressList() {
  const openStudent = useOpenStudent();
  const [isHistory, setHistory] = useState(false);
  const [historyCount, setHistoryCount] = useState(0);
  const sections = useStudentFilters(true);
  const list = useOrgStudents(
    (filters) => getOrgStudentIds({ status: 'in_progress', filters: filterParams(filters) }),
    { reads: true },
  );
  // Until the first reply arrives list.data is undefined, so the filters fall back to an empty
  // object and the export button stays away. The button depends on this reply in history mode too.
  const { reply, filters = {} } = list.data ?? {};
  const count = isHistory ? historyCount : reply?.total_count;

  const chooseMode = () =>
    chooseAction({
      在读学员() {
        if (!isHistory) return;
        setHistory(false);
        // Coming back from the history clears the filters of the current students. Choosing the
        // mode already on show returns early above and keeps them.
        list.applyFilters({});
      },
      历史学员: () => setHistory(true),
    });
  const exportStudents = async () => {
    if (!(await ask('将当前学员通过excel导出，是否现在导出？'))) return;
    // The filters go through filterParams just as in the list's own request, so file and list
    // select alike. The history is exported without filters.
    const params = isHistory
      ? ({ status: 'history' } as const)
      : ({ status: 'in_progress', filters: filterParams(filters) } as const);
    shareExportFile(await getExportOrgStudents(params));
  };

  return (
    <Page
      middle={
        <TitleMenu
          name={LocalizedString(isHistory ? '历史学员' : '在读学员') + (count ? `(${count})` : '')}
          onPress={chooseMode}
        />
      }
      right={
        reply?.can_export_student && (
          <IconButton icon={FileDown} label="导出" onPress={exportStudents} />
        )
      }
    >
      {isHistory ? (
        <HistoryStudents onCount={setHistoryCount} />
      ) : (
        <StudentLetterList
          list={list}
          sections={sections}
          onPress={(student, done) => {
            done();
            openStudent(student);
          }}
        />
      )}
    </Page>
  );
}
