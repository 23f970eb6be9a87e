import FileText from 'lucide-react-native/icons/file-text';
import type { TurnedPicture } from '../../../school/growth/moments';
import type { Preview } from '../../../src/app/NativeUtils/windows';
import { openDialog } from '../dialogs/openDialog';
import { toast } from '../feedback';
import { type Api, requestOf } from '../request';
import { tell } from '../tell';
import { keepFile } from './localFiles';
import { Pictures } from './Pictures';
import { redrawn } from './redrawn';
import { StoreError, storeFile } from './storeFile';
import { addressOf, type Viewed, Viewer } from './Viewer';

/** Shows pictures, a video or a file over everything. */
export async function previewMedia(preview: Preview, api: Api) {
  const { attachment_type, attachment, click_position = 0, ref_type } = preview;
  const pictures = preview.attachments as Viewed[] | undefined;
  const turned = new Map<number, Turned>();
  const addresses: string[] = [];
  async function turnAt(place: number, picture: Viewed) {
    const file = await turn(turned, place, picture);
    if (!file) return addressOf(picture);
    const address = URL.createObjectURL(file);
    addresses.push(address);
    return address;
  }

  await openDialog('page', (answer) => {
    const close = () => answer();
    const item = attachment as Viewed;
    return pictures ? (
      <Pictures
        pictures={pictures}
        first={click_position}
        turn={ref_type ? (place) => turnAt(place, pictures[place]) : undefined}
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
  addresses.forEach(URL.revokeObjectURL);
  for (const [place, { quarters, file }] of turned) {
    if (quarters % 4) await keep(preview, place, file, api).catch(tellFailure);
  }
}

const tellFailure = (error: unknown) =>
  toast((error instanceof StoreError && error.message) || '图片旋转失败，请重试');

/** A picture as it was turned so far. It is kept once, when the preview closes. */
interface Turned {
  quarters: number;
  file: Promise<Blob>;
}
async function turn(turned: Map<number, Turned>, place: number, picture: Viewed) {
  const quarters = (turned.get(place)?.quarters ?? 0) + 1;
  const file = redrawn(addressOf(picture), { quarters });
  turned.set(place, { quarters, file });
  try {
    await file;
    return await (turned.get(place)?.file ?? file); // somebody taps faster than it is drawn
  } catch (error) {
    turned.delete(place);
    tellFailure(error);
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
 * The app puts the turned picture in the place of the old one. A form stores it itself; a record has
 * taken it over before the app hears of it.
 */
async function keep(
  { ref_type = '', ref_id = 0 }: Preview,
  idx: number,
  file: Promise<Blob>,
  api: Api,
) {
  const place = { ref_type, ref_id, idx };
  const turned = await file;
  const stored = ref_id ? await replace(api, place, turned) : await keepFile(turned);
  tell('refreshMountPicture', { ...place, data: JSON.stringify({ type: 'image', ...stored }) });
}

async function replace(api: Api, place: Omit<TurnedPicture, 'image'>, picture: Blob) {
  const { key, url } = await storeFile(api, picture);
  const replacement: TurnedPicture = { ...place, image: key };
  const reply = await api(requestOf('/pictures/replace.json', 'post', JSON.stringify(replacement)));
  if (!reply.ok) throw new StoreError((await reply.json()).msg);
  return { file_key: key, url };
}
