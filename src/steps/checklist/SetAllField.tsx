/*
 * Offers the two verdicts in a sheet and passes the chosen one to the caller, which has to change
 * the lines. The choice remembered here only serves the display.
 */
import { useState } from 'react';

import { PickField } from '@/shell/lookups/PickField';
import { PickSheet } from '@/shell/widgets/PickSheet';

import { DONE, NOT_DONE, type Verdict } from './line';

type Choice = { status: Verdict; name: string };

/**
 * The status doubles as the row id in the sheet, so it must differ between the choices.
 */
const choices: readonly Choice[] = [
  { status: DONE, name: 'Set All Done' },
  { status: NOT_DONE, name: 'Set All Not Done' },
];

type Props = { placeholder?: string; disabled: boolean; onChoose(status: Verdict): void };

/** Gives all lines the same status. */
export function SetAllField({ placeholder = 'Set status', disabled, onChoose }: Props) {
  const [chosen, setChosen] = useState<Choice>();
  // The new choice isn't compared with the earlier one, so the same status can be given again
  // after single lines have changed.
  const choose = (choice: Choice) => {
    setChosen(choice);
    onChoose(choice.status);
  };
  return (
    <PickField
      label=""
      value={chosen?.name}
      placeholder={placeholder}
      disabled={disabled}
      sheet={(close) => (
        <PickSheet
          title={placeholder}
          rows={choices}
          idOf={({ status }) => status}
          nameOf={({ name }) => name}
          chosen={chosen?.status}
          onChoose={choose}
          onClose={close}
        />
      )}
    />
  );
}
