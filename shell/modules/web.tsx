/*
 * Lays a dialog with a header and an iframe over the app and waits until the back button or
 * another way of closing answers it. The sandbox leaves out `allow-same-origin`, so the framed
 * page gets an origin of its own, even if it comes from the app's server.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import SquareArrowOutUpRight from 'lucide-react-native/icons/square-arrow-out-up-right';
import { icon } from '../../src/app/look';
import { followFrame } from '../windows/followHistory';
import { openDialog } from './dialogs/openDialog';

/** Shows a web page over all windows until it is closed. The page can't reach the app around it. */
export async function openWebPage(url: string, title = '') {
  // Needed before the dialog exists, because each load of the iframe is reported to it.
  const frame = followFrame();
  await openDialog<void>('page', (answer) => (
    <>
      <header>
        <button type="button" className="icon" aria-label="返回" onClick={() => answer()}>
          <ChevronLeft {...icon.back} />
        </button>
        <h1>{title}</h1>
        <a className="icon" aria-label="在浏览器中打开" href={url} target="_blank" rel="noreferrer">
          <SquareArrowOutUpRight {...icon.small} />
        </a>
      </header>
      <iframe
        src={url}
        title={title}
        sandbox="allow-scripts allow-forms allow-popups"
        onLoad={frame.loaded}
      />
    </>
  ));
  // Reached only once the dialog is closed, when no more loads are to be followed.
  frame.left();
}
