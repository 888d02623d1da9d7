/*
 * Joins a closed field and its pick sheet to rows loaded by usePreloadedRows. The field shows the
 * chosen row's name, a press opens the sheet, and a choice closes it and goes to the parent, which
 * owns the selection.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';

import { PickField } from '@/shell/lookups/PickField';
import type { Id } from '@/shell/store/records';
import type { Glyph } from '@/shell/widgets/Icon';
import { PickSheet } from '@/shell/widgets/PickSheet';

import type { PreloadedRows } from './usePreloadedRows';

type Props<Row> = {
  name?: string;
  label: string;
  placeholder: string;
  icon: Glyph;
  /** The sheet's title. */
  title: string;
  source: PreloadedRows<Row>;
  idOf(row: Row): Id;
  nameOf(row: Row): string | null;
  chosen: Row | undefined;
  onChoose(row: Row): void;
};

/** A pick list whose rows came with the page, so that it opens at once. Opening it retries a failed load. */
export function PreloadedPickField<Row>({ title, source, idOf, nameOf, chosen, onChoose, ...field }: Props<Row>) {
  const [isOpen, setOpen] = useState(false);

  const open = () => {
    Keyboard.dismiss();
    setOpen(true);
    // Sends nothing while the first request is running or once it has succeeded, because load then
    // returns the same promise. The sheet shows progress or failure through source.status.
    void source.load();
  };
  const choose = (row: Row) => {
    // Closes first, so the sheet is gone whatever the parent does with the row.
    setOpen(false);
    onChoose(row);
  };

  return (
    <>
      <PickField {...field} value={chosen && nameOf(chosen)} open={isOpen} onPress={open} />
      {isOpen && (
        <PickSheet
          {...source.status}
          title={title}
          rows={source.rows}
          idOf={idOf}
          nameOf={nameOf}
          chosen={chosen && idOf(chosen)}
          onChoose={choose}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
