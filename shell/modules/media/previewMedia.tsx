import FileText from 'lucide-react-native/icons/file-text';
import type { Preview } from '../../../src/app/NativeUtils/windows';
import { openDialog } from '../dialogs/openDialog';
import { tell } from '../tell';
import { keepFile } from './localFiles';
import { Pictures } from './Pictures';
import { redrawn } from './redrawn';
import { addressOf, type Viewed, Viewer } from './Viewer';

/** Shows pictures, a video or a file over everything. */
export async function previewMedia(preview: Preview) {
  const { attachment_type, attachment, click_position = 0, ref_type } = preview;
  const pictures = preview.attachments as Viewed[] | undefined;

  const place = await openDialog<number>('page', (answer) => {
    const close = () => answer();
    const item = attachment as Viewed;
    return pictures ? (
      <Pictures
        pictures={pictures}
        first={click_position}
        turn={ref_type ? answer : undefined}
        close={close}
      />
    ) : (
      <Viewer item={item} close={close}>
        {attachment_type === 'video' ? (
          // biome-ignore lint/a11y/useMediaCaption: people's own videos have none
          <video src={addressOf(item)} controls autoPlay playsInline />
        ) : (
          <Document item={item} />
        )}
      </Viewer>
    );
  });
  if (pictures && place !== undefined) await turn(preview, place, pictures[place]);
}

/** What a browser can't show it only keeps. */
const Document = ({ item }: { item: Viewed }) =>
  /\.(pdf|txt)$/i.test(item.name ?? '') ? (
    <iframe title={item.name} src={addressOf(item)} />
  ) : (
    <p>
      <FileText size={56} strokeWidth={1.2} />
      此文件需保存后查看
    </p>
  );

/** The app puts the turned picture in the place of the old one. */
async function turn({ ref_type = '', ref_id = 0 }: Preview, idx: number, picture: Viewed) {
  const { path, fileId } = await keepFile(await redrawn(addressOf(picture), { turned: true }));
  tell('refreshMountPicture', { ref_type, ref_id, idx, data: JSON.stringify({ path, fileId }) });
}
