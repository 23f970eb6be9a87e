/*
 * Maps the type of a practice task to a small icon, with one fixed table and a fallback.
 */
import CirclePlay from 'lucide-react-native/icons/circle-play';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import FileText from 'lucide-react-native/icons/file-text';
import Headphones from 'lucide-react-native/icons/headphones';
import ListChecks from 'lucide-react-native/icons/list-checks';
import Mic from 'lucide-react-native/icons/mic';
import { icon } from '../../app/look';
import type { PracticeTask } from '../AssignmentDetailApi';

const ICONS = {
  video: CirclePlay,
  audio: Headphones,
  quiz: ListChecks,
  practice: Mic,
  assignment: ClipboardList,
  page: FileText,
};

/** What kind of thing there is to do. */
export function TaskIcon({ type }: { type: PracticeTask['task_type'] }) {
  // A type that isn't in the table at run time gets the page icon; without the fallback, React
  // would fail on an undefined component.
  const Icon = ICONS[type] ?? FileText;
  return <Icon {...icon.small} />;
}
