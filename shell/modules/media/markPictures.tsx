/*
 * Lets the user draw red strokes on pictures and makes JPEG files of those that were drawn on. The
 * pictures are loaded first, then a page shows them one at a time on a canvas. What is kept is the
 * strokes of each picture, not the canvas: the same painting serves the screen after each change
 * and the file at the end. Points are therefore stored in pixels of the picture, whatever size it
 * is shown at.
 */
import Undo2 from 'lucide-react-native/icons/undo-2';
import X from 'lucide-react-native/icons/x';
import { type PointerEvent, useLayoutEffect, useRef, useState } from 'react';
import { color } from '../../../src/app/look';
import { type Answer, openDialog, useLeave } from '../dialogs/openDialog';
import { toast } from '../feedback';
import type { Api } from '../request';
import { fileAt, keepFile } from './localFiles';
import './media.css';

/** Where the finger was, in pixels of the picture. */
type Stroke = [x: number, y: number][];

function paint(
  canvas: HTMLCanvasElement | OffscreenCanvas,
  picture: HTMLImageElement,
  strokes: Stroke[],
) {
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D | null;
  if (!brush) return;
  brush.drawImage(picture, 0, 0);
  brush.strokeStyle = color.red;
  // A hundredth of the longer side: 40 pixels for 4000 by 3000, so lines look alike on small and
  // large pictures.
  brush.lineWidth = Math.max(picture.naturalWidth, picture.naturalHeight) / 100;
  brush.lineCap = 'round';
  brush.lineJoin = 'round';
  for (const [start, ...others] of strokes) {
    // Without a new path, each stroke would draw the earlier ones again.
    brush.beginPath();
    brush.moveTo(...start);
    for (const point of [start, ...others]) brush.lineTo(...point); // a tap leaves a dot
    brush.stroke();
  }
}

async function pictureAt(api: Api, address: string) {
  const file = await fileAt(api, address);
  const picture = new Image();
  // Drawn from a blob address, a picture of another origin doesn't taint the canvas, which would
  // forbid making a file of it.
  picture.src = file ? URL.createObjectURL(file) : '';
  await picture.decode();
  return picture;
}

/**
 * Lets the user draw on pictures with a finger. Resolves with those that were drawn on, as files of
 * this device, or with nothing when the user gives up.
 */
export async function markPictures(api: Api, addresses: string[]) {
  // One picture that fails gives up all of them.
  const pictures = await Promise.all(addresses.map((one) => pictureAt(api, one))).catch(() => []);
  if (!pictures.length) return toast('图片加载失败');

  const drawn = await openDialog<Stroke[][]>('page', (answer) => (
    <Markup pictures={pictures} answer={answer} />
  ));
  for (const { src } of pictures) URL.revokeObjectURL(src); // what is decoded stays
  if (!drawn) return;
  // Untouched pictures are left out: drawing on the first and third of three gives two files.
  // Finishing without a stroke gives an empty list, not undefined.
  const marked = pictures.flatMap((picture, place) => {
    if (!drawn[place].length) return [];
    const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight);
    paint(canvas, picture, drawn[place]);
    return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
  });
  return Promise.all((await Promise.all(marked)).map(keepFile));
}

type Touch = PointerEvent<HTMLCanvasElement>;

function Markup({
  pictures,
  answer,
}: {
  pictures: HTMLImageElement[];
  answer: Answer<Stroke[][]>;
}) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [place, setPlace] = useState(0);
  // One list of strokes for each picture, in the same order, so paging back finds them again.
  const [drawn, setDrawn] = useState<Stroke[][]>(() => pictures.map(() => []));
  const picture = pictures[place];
  const leave = useLeave(drawn.some((strokes) => strokes.length) ? '确定放弃已画的标注？' : '');
  // Works from the newest state, as several moves can come before the next drawing.
  const change = (fresh: (strokes: Stroke[]) => Stroke[]) =>
    setDrawn((old) => old.with(place, fresh(old[place])));
  // A new width or height empties the canvas, so painting has to follow React's update, and does
  // so before the browser shows it.
  useLayoutEffect(() => {
    if (canvas.current) paint(canvas.current, picture, drawn[place]);
  }, [picture, drawn, place]);

  // From screen to picture: 50 pixels from the left of a canvas shown 250 wide, but 1000 wide
  // itself, become 200.
  function pointAt({ currentTarget, clientX, clientY }: Touch): Stroke[number] {
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    return [
      ((clientX - left) / width) * currentTarget.width,
      ((clientY - top) / height) * currentTarget.height,
    ];
  }

  return (
    <div className="viewer">
      <canvas
        ref={canvas}
        aria-label="画板"
        width={picture.naturalWidth}
        height={picture.naturalHeight}
        onPointerDown={(event) => {
          // Keeps the moves coming when the finger slides off the canvas, and tells a drawing
          // pointer from a mouse that merely passes over.
          event.currentTarget.setPointerCapture(event.pointerId);
          // Taken before the state update, which may run when currentTarget is no longer set.
          const point = pointAt(event);
          change((old) => [...old, [point]]);
        }}
        onPointerMove={(event) => {
          if (!event.currentTarget.hasPointerCapture(event.pointerId)) return;
          const point = pointAt(event);
          // Replaces the last stroke with a longer copy. If undo has just removed the only one,
          // the point begins a new stroke.
          change((old) => [...old.slice(0, -1), [...(old.at(-1) ?? []), point]]);
        }}
      />
      <nav>
        <button type="button" className="icon" aria-label="关闭" onClick={leave}>
          <X />
        </button>
        <span>标注</span>
        <button
          type="button"
          className="icon"
          aria-label="撤销"
          onClick={() => change((old) => old.slice(0, -1))}
        >
          <Undo2 />
        </button>
        <button type="button" className="done" onClick={() => answer(drawn)}>
          完成
        </button>
      </nav>
      {pictures.length > 1 && (
        <footer>
          <button type="button" disabled={!place} onClick={() => setPlace(place - 1)}>
            上一张
          </button>
          {place + 1}/{pictures.length}
          <button
            type="button"
            disabled={place === pictures.length - 1}
            onClick={() => setPlace(place + 1)}
          >
            下一张
          </button>
        </footer>
      )}
    </div>
  );
}
