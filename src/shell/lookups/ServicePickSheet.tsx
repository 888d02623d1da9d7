import { useRef, useState } from 'react';

import { toastFailure } from '../dialogs';
import { nextPage, initialPages, pagesReducer, type PagedRow, type Pages } from '../hooks/pages';
import { useIsMounted } from '../hooks/useIsMounted';
import type { Answer } from '../service';
import { useWatch } from '../store';
import type { Id } from '../store/records';
import { PickSheet } from '../widgets/PickSheet';

type Props<Row> = {
  title: string;
  /** Asks the service for a page. `search` is missing until the user types, and empty when the text is taken away again. */
  ask(page: number, search: string | undefined): Promise<Answer<Row>>;
  idColumn: keyof Row & string;
  nameColumn: keyof Row & string;
  /** The id of the row that is chosen now. */
  chosen?: Id | null;
  onChoose(row: Row): void;
  onClose(): void;
  /** The service finds names. Without it the sheet looks through the rows that it has. */
  searches?: boolean;
  /** There is more than the first page. */
  paged?: boolean;
};

/** A pick list whose rows are on the service. They are asked for each time it opens. */
export function ServicePickSheet<Row extends PagedRow>({
  ask,
  idColumn,
  nameColumn,
  searches = false,
  paged = false,
  ...sheet
}: Props<Row>) {
  const [pages, setPages] = useState<Pages<Row>>(initialPages);
  const newest = useRef(0);
  const isMounted = useIsMounted();

  const load = async (page: number, search: string | undefined) => {
    const ticket = (newest.current += 1);
    setPages((held) => pagesReducer(held, { type: 'asked', ticket, page, search: search ?? '' }));
    const answer = await ask(page, search);
    if (ticket !== newest.current || !isMounted()) return;
    const { ok, rows } = answer;
    setPages((held) => pagesReducer(held, ok ? { type: 'answered', ticket, rows, idColumn } : { type: 'failed', ticket }));
    if (!ok) toastFailure(answer);
  };
  useWatch([], () => void load(1, undefined));

  const goOn = () => {
    const page = nextPage(pages, pages.rows.length);
    if (page) void load(page, pages.search || undefined);
  };
  return (
    <PickSheet
      {...sheet}
      rows={pages.rows}
      idOf={(row) => row[idColumn] as Id}
      nameOf={(row) => String(row[nameColumn] ?? '')}
      loading={pages.asked !== undefined}
      onEnd={paged ? goOn : undefined}
      onSearch={searches ? (text) => void load(1, text) : undefined}
    />
  );
}
