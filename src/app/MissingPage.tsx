import FileQuestionMark from 'lucide-react-native/icons/file-question-mark';
import { Page } from './Page';
import { Picture } from './Picture';

/** Stands in for a page that this version of the app doesn't know. */
export const MissingPage = () => (
  <Page>
    <Picture icon={FileQuestionMark} text="此页面不存在" />
  </Page>
);
