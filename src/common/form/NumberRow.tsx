import type { ReactNode } from 'react';
import type { TextInputProps } from 'react-native';
import { text } from '../../app/look';
import { isEqualMaxValue, qxNumberRegex } from '../CommonUtils/numberInput';
import { FieldRow } from './FieldRow';
import type { FormLabelProps } from './FormLabel';

interface Props
  extends FormLabelProps,
    Pick<TextInputProps, 'placeholder' | 'autoFocus' | 'editable'> {
  /** As it was typed: an empty field is no 0. */
  value: string;
  onChange: (text: string) => void;
  /** How many decimal places it keeps; 0 lets only whole numbers through. */
  places?: number;
  /** A larger number becomes this one, and a toast says so. */
  max?: number;
  unit?: string;
  /** At the end of the row, in place of a unit. */
  right?: ReactNode;
}

/** A row of a form that takes a number. Numbers stand at the right, in a column. */
export const NumberRow = ({ places = 0, max = Infinity, onChange, ...row }: Props) => (
  <FieldRow
    {...row}
    keyboardType={places ? 'decimal-pad' : 'number-pad'}
    onChange={(typed) => onChange(isEqualMaxValue(qxNumberRegex(typed, places), max))}
    toRight
    style={text.dayFigure}
  />
);
