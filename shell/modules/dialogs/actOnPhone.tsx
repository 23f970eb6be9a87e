/*
 * Shows a sheet that describes what a phone would do and lets the user pick the outcome.
 * `actOnPhone` opens it and waits; `PhonePanel` keeps the value being edited and answers with it
 * when a button is pressed. Closing the sheet answers with nothing, which becomes a cancel with an
 * empty value.
 */
import { useState } from 'react';
import { type Answer, openDialog } from './openDialog';
import { Sheet } from './Sheet';

export interface Act {
  title: string;
  /** What the app hands over. */
  facts?: Record<string, string | undefined>;
  picture?: string;
  /** What the phone would answer with, for the user to change. */
  yields?: { name: string; value: string; choices?: Choice[] };
  /** How it can end, besides being closed. */
  ends?: Partial<Record<Outcome['is'], string>>;
}
/** A value that can be had with a tap. */
export interface Choice {
  name: string;
  /**
   * Also serves as React's key and marks the pressed button, so the values in one list must
   * differ.
   */
  value: string;
}
interface Outcome {
  is: 'success' | 'failure' | 'cancel';
  /**
   * What the field holds at that moment, on failure and on the cancel button too; empty if the act
   * yields nothing.
   */
  value: string;
}

/** Stands in for what only a phone can do: the user says how it ends. */
export const actOnPhone = async (act: Act) =>
  (await openDialog<Outcome>('sheet', (answer) => <PhonePanel {...act} answer={answer} />)) ?? {
    is: 'cancel',
    value: '',
  };

/**
 * Fixes the order of the buttons, whatever the order in `ends`; an outcome without a label there
 * gets no button.
 */
const BUTTONS = [
  ['failure', 'secondary'],
  ['cancel', 'quiet'],
  ['success', 'primary'],
] as const;

/**
 * `ends` replaces the three default labels as a whole: with only `success` given, one button is
 * left.
 */
function PhonePanel({
  title,
  facts = {},
  picture,
  yields,
  ends = { failure: '失败', cancel: '取消', success: '成功' },
  answer,
}: Act & { answer: Answer<Outcome> }) {
  // Takes the proposed value once; afterwards typing and the choices change it.
  const [value, setValue] = useState(yields?.value ?? '');
  return (
    <Sheet
      title={
        <>
          <span>{title}</span> <mark>模拟</mark>
        </>
      }
      onClose={answer}
    >
      {!!picture && <img className="picture" src={picture} alt="" />}
      <dl className="facts">
        {Object.entries(facts).map(
          ([name, fact]) =>
            !!fact && (
              <div key={name}>
                <dt>{name}</dt>
                <dd>{fact}</dd>
              </div>
            ),
        )}
        {!!yields && (
          <div>
            <dt>{yields.name}</dt>
            <input
              aria-label={yields.name}
              value={value}
              onChange={({ target }) => setValue(target.value)}
            />
          </div>
        )}
      </dl>
      {yields?.choices?.map((choice) => (
        <button
          key={choice.value}
          type="button"
          className="choice"
          aria-pressed={choice.value === value}
          onClick={() => setValue(choice.value)}
        >
          {choice.name}
        </button>
      ))}
      <footer>
        {BUTTONS.map(
          ([is, look]) =>
            ends[is] && (
              <button key={is} type="button" className={look} onClick={() => answer({ is, value })}>
                {ends[is]}
              </button>
            ),
        )}
      </footer>
    </Sheet>
  );
}
