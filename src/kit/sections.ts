import type { ComponentType } from 'react';
import { Avatars } from './Avatars';
import { Buttons } from './Buttons';
import { Chips } from './Chips';
import { Empty } from './Empty';
import { Failed } from './Failed';
import { Figures } from './Figures';
import { Flight } from './Flight';
import { FormRows } from './FormRows';
import { ListRows } from './ListRows';
import { LongTexts } from './LongTexts';
import { SectionTabs } from './SectionTabs';

/**
 * What the page shows, in this order; on a tablet in two columns. A new control gets a small file and
 * a line here.
 */
export const columns: Record<string, ComponentType>[] = [
  {
    Tabs: SectionTabs,
    'Form rows: filled, placeholder, choice, switch': FormRows,
    'List rows: one line, two lines': ListRows,
    'Chips: choice, action, count, state': Chips,
    'Buttons: primary, secondary, quiet, disabled, destructive': Buttons,
    'Avatars: 60, 40, 30, 24; initial; none': Avatars,
  },
  {
    Empty,
    'First load failed': Failed,
    'Figures and rings': Figures,
    'Long text': LongTexts,
    'A ball that flies to a selection': Flight,
  },
];
