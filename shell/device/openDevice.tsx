import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { countFromDevice } from './countFromDevice';
import { DeviceChoice } from './DeviceChoice';
import { readDevice, showDevice } from './device';
import { StatusArea } from './StatusArea';
import { swipeByMouse } from './swipeByMouse';

/** On a wide screen the body is a phone or a tablet on the page, so the choice stands outside it. */
export function openDevice() {
  showDevice(readDevice());
  countFromDevice();
  swipeByMouse();
  draw('div', document.body, <StatusArea />).className = 'status';
  draw('aside', document.documentElement, <DeviceChoice />);
}

function draw(tag: string, parent: Element, content: ReactNode) {
  const element = parent.appendChild(document.createElement(tag));
  createRoot(element).render(content);
  return element;
}
