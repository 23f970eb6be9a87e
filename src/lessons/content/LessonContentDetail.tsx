/*
 * Loads the content of a lesson and shows it on a card, or a picture with a short note when there
 * is nothing to show. Whether there is an edit button depends on the menu in the reply. A tap on
 * it waits for `latest` and opens the editor with the content from that answer.
 */
import { useNavigation } from '@react-navigation/native';
import FileText from 'lucide-react-native/icons/file-text';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { IconButton } from '../../app/IconButton';
import { icon } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getLessonContentDetail, type TeachContent } from '../LessonApi/content';
import { ContentText } from './ContentText';

/** What is taught in a lesson. */
export default function LessonContentDetail({ lesson_id = 0 }: { lesson_id?: number }) {
  const navigation = useNavigation();
  const reply = useLoad((loading) => getLessonContentDetail({ lesson_id }, loading));
  async function edit() {
    // The editor merges against the content it is handed, so it gets that of `latest()` and not
    // what is drawn here. If the answer holds no content, the tap does nothing.
    const { teach_content } = (await reply.latest()) ?? {};
    if (teach_content) jumpPage(navigation, 'edit_lesson_content', { lesson_id, teach_content });
  }
  return (
    <Page
      right={
        reply.data?.top_menu?.includes('edit') && (
          <IconButton icon={SquarePen} look={icon.row} label="编辑" onPress={edit} />
        )
      }
    >
      <Loaded {...reply}>
        {({ teach_content = {} }) => (
          <Scroll>
            {isEmpty(teach_content) ? (
              <Picture icon={FileText} text="暂无课节内容" />
            ) : (
              <Card>
                <ContentText content={teach_content} playAudioKey={`lesson_content:${lesson_id}`} />
              </Card>
            )}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Missing content comes in as `{}` and counts as empty. Attachments alone are enough for the card
 * to show.
 */
const isEmpty = ({ topic, content, attachments }: Partial<TeachContent>) =>
  !topic && !content && !attachments?.length;
