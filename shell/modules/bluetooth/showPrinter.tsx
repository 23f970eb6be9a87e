import { createRoot, type Root } from 'react-dom/client';
import '../theme';
import '../phone/others.css';
import './printer.css';
import { readPaper } from './paper';

interface Printer {
  printed: number[];
  /** What somebody who stands beside it can do; nothing while nobody needs it. */
  actions: Record<string, () => void>;
}
let root: Root | undefined;

/** The receipt printer stands beside the simulated phone, or below it, with what it has printed. */
export async function showPrinter({ printed, actions }: Printer) {
  if (!root) {
    const place = document.createElement('section');
    place.className = 'others printer';
    place.ariaLabel = '小票打印机';
    document.documentElement.append(place);
    root = createRoot(place);
  }
  const names = Object.keys(actions);
  root.render(
    names.length > 0 && (
      <article>
        <p>
          <mark>模拟</mark> <b>小票打印机</b>
        </p>
        {printed.length > 0 && <Strip printed={printed} />}
        <footer>
          {names.map((name) => (
            <button key={name} type="button" onClick={actions[name]}>
              {name}
            </button>
          ))}
        </footer>
      </article>
    ),
  );
}

const ALIGNED = ['start', 'center', 'end'];

const Strip = ({ printed }: Pick<Printer, 'printed'>) => (
  <div className="strip">
    {readPaper(printed).map(({ alignment, prints }, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: what is printed stays where it is
      <div key={line} style={{ justifyContent: ALIGNED[alignment] }}>
        {prints.map(({ text, isBold, size, isAtEnd }, place) => (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: so does each text on its line
            key={place}
            style={{
              fontSize: `${size}em`,
              fontWeight: isBold ? 700 : undefined,
              marginLeft: isAtEnd ? 'auto' : undefined,
            }}
          >
            {text}
          </span>
        ))}
      </div>
    ))}
  </div>
);
