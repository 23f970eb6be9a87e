import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import { type MouseEvent, useLayoutEffect, useRef, useState } from 'react';
import { addressOf, type Viewed, Viewer } from './Viewer';

interface Props {
  pictures: Viewed[];
  first: number;
  /** Turns the picture at a place, and tells its new address. Left out, pictures stay as they are. */
  turn?: (place: number) => Promise<string>;
  close: () => void;
}

/** To two and a half times the size; what was tapped stays under the finger. */
function zoom({ currentTarget, nativeEvent: { offsetX, offsetY } }: MouseEvent<HTMLImageElement>) {
  const frame = currentTarget.parentElement;
  frame?.classList.toggle('zoomed');
  frame?.scrollTo(offsetX * 1.5, offsetY * 1.5);
}

/** Pictures side by side: a swipe, a key or a button goes on, a double tap zooms. */
export function Pictures({ pictures, first, turn, close }: Props) {
  const list = useRef<HTMLUListElement>(null);
  const [place, setPlace] = useState(first);
  const [addresses, setAddresses] = useState(() => pictures.map(addressOf));

  const go = (to: number, behavior: ScrollBehavior = 'smooth') =>
    list.current?.scrollTo({ left: to * list.current.clientWidth, behavior });
  const [start] = useState(() => () => {
    go(first, 'instant');
    list.current?.focus(); // for the arrow keys
  });
  useLayoutEffect(start, [start]);

  return (
    <Viewer
      item={{ ...pictures[place], url: addresses[place] }}
      title={`${place + 1}/${pictures.length}`}
      close={close}
      actions={
        turn && (
          <button
            type="button"
            className="icon"
            aria-label="旋转"
            onClick={async () => {
              const address = await turn(place);
              setAddresses((old) => old.with(place, address));
            }}
          >
            <RotateCw />
          </button>
        )
      }
    >
      <ul
        ref={list}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
        tabIndex={0}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
          setPlace(Math.round(scrollLeft / clientWidth))
        }
      >
        {addresses.map((address, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice
          <li key={index}>
            <img src={address} alt={`第${index + 1}张`} onDoubleClick={zoom} />
          </li>
        ))}
      </ul>
      {place > 0 && (
        <button
          type="button"
          className="icon back"
          aria-label="上一张"
          onClick={() => go(place - 1)}
        >
          <ChevronLeft />
        </button>
      )}
      {place < pictures.length - 1 && (
        <button type="button" className="icon on" aria-label="下一张" onClick={() => go(place + 1)}>
          <ChevronRight />
        </button>
      )}
    </Viewer>
  );
}
