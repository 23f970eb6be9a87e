import { besidePhone, Folded } from '../phone/besidePhone';
import './printer.css';
import { readPaper } from './paper';

interface Printer {
  printed: number[];
  /** What somebody who stands beside it can do; nothing while nobody needs it. */
  actions: Record<string, () => void>;
}
let root: ReturnType<typeof besidePhone> | undefined;

/** The receipt printer stands there, too, with what it has printed. */
export async function showPrinter({ printed, actions }: Printer) {
  root ??= besidePhone('小票打印机');
  const names = Object.keys(actions);
  root.render(
    names.length > 0 && (
      <Folded line="手边的打印机">
        <article className="printer">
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
      </Folded>
    ),
  );
}

const ALIGNED = ['left', 'center', 'right'] as const;

const Strip = ({ printed }: Pick<Printer, 'printed'>) => (
  <div className="strip">
    {readPaper(printed).map(({ alignment, prints }, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: what is printed stays where it is
      <div key={line} style={{ textAlign: ALIGNED[alignment] }}>
        {prints.map(({ text, isBold, size, isAtEnd }, place) => (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: so does each text on its line
            key={place}
            style={{
              fontSize: `${size}em`,
              fontWeight: isBold ? 700 : undefined,
              float: isAtEnd ? 'right' : undefined,
            }}
          >
            {text}
          </span>
        ))}
      </div>
    ))}
  </div>
);
