import FileText from 'lucide-react-native/icons/file-text';
import type { Preview } from '../../../src/app/NativeUtils/windows';
import { openDialog } from '../dialogs/openDialog';
import { toast } from '../feedback';
import type { Api } from '../request';
import { tell } from '../tell';
import { keepFile } from './localFiles';
import { Pictures } from './Pictures';
import { redrawn } from './redrawn';
import { storeFile } from './storeFile';
import { addressOf, type Viewed, Viewer } from './Viewer';

/** Shows pictures, a video or a file over everything. */
export async function previewMedia(preview: Preview, api: Api) {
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
  if (pictures && place !== undefined) {
    await turn(preview, place, pictures[place], api).catch(() => toast('图片旋转失败，请重试'));
  }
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

/**
 * The app puts the turned picture in the place of the old one. A form stores it itself; that of a
 * record is stored here, so that the record can take it over.
 */
async function turn(
  { ref_type = '', ref_id = 0 }: Preview,
  idx: number,
  picture: Viewed,
  api: Api,
) {
  const turned = await redrawn(addressOf(picture), { turned: true });
  const stored = ref_id ? await store(api, turned) : undefined;
  const data = { type: 'image', ...(stored ?? (await keepFile(turned))) };
  tell('refreshMountPicture', { ref_type, ref_id, idx, data: JSON.stringify(data) });
}

async function store(api: Api, picture: Blob) {
  const { key, url } = await storeFile(api, picture);
  return { file_key: key, url };
}
