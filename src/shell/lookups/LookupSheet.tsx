import { useState } from 'react';

import type { PagedRow } from '../hooks/pages';
import { usePages, type PagesOptions } from '../hooks/usePages';
import type { Id } from '../store/records';
import type { Cleaning } from '../widgets/cleaningNotice';
import type { EmptyPicture } from '../widgets/EmptyState';
import type { Glyph } from '../widgets/Icon';
import { IconButton } from '../widgets/IconButton';
import { matches, PickSheet } from '../widgets/PickSheet';

/** A button beside the search field that takes the typed text as the value. */
type FreeText = {
  icon: Glyph;
  label: string;
  /** Offered only while the list has no row to choose. */
  onlyWithoutRows?: boolean;
  /** The cleaning that the text gets before it is sent. */
  cleaning?: Cleaning;
  onTake(text: string): void;
};

export type LookupSheetProps<Row> = Omit<PagesOptions<Row>, 'loadsOnMount'> & {
  title: string;
  nameColumn: keyof Row & string;
  /** Shown before the name, as a spot's code is. */
  codeColumn?: keyof Row & string;
  /** The id of the current choice. */
  chosen?: Id | null;
  onChoose(row: Row): void;
  onClose(): void;
  /** Who searches: the service (`ask` gets the text), the sheet in the rows it has (default), or nobody. */
  search?: 'service' | 'local' | 'none';
  searchPlaceholder?: string;
  /** Called on every change of the text that the service searches for. */
  onSearchChange?(text: string): void;
  /** Requests the next page at the end of the list. */
  paged?: boolean;
  /** A line under the title, such as the number of rows found. */
  subtitle?(found: number): string;
  freeText?: FreeText;
  /** What the list shows without rows. */
  emptyPicture?: EmptyPicture;
  /** Rows of an earlier request. They are offered until the answer comes, and if it fails. */
  cachedRows?: readonly Row[];
};

/** The answered rows, of which those already shown come first, in the order in which they are shown. */
function inPlaceOf<Row extends PagedRow>(shown: readonly Row[], answered: readonly Row[], idColumn: string): readonly Row[] {
  const places = new Map(shown.map((row, place) => [String(row[idColumn]), place]));
  const placeOf = (row: Row) => places.get(String(row[idColumn])) ?? Infinity;
  return [...answered].sort((one, other) => placeOf(one) - placeOf(other) || 0);
}

/** A pick list whose rows come from the service. They are requested each time it opens. It calls `onClose` after a choice too. */
export function LookupSheet<Row extends PagedRow>({
  ask,
  idColumn,
  keepsRows,
  onAnswer,
  nameColumn,
  codeColumn,
  search = 'local',
  onSearchChange,
  paged = false,
  subtitle,
  freeText,
  cachedRows = [],
  ...sheet
}: LookupSheetProps<Row>) {
  // The rows of the whole list. Until a search is answered, the matching ones are offered.
  const [first, setFirst] = useState<readonly Row[]>();
  const nameOf = (row: Row) => String(row[nameColumn] ?? '');
  const codeOf = codeColumn && ((row: Row) => String(row[codeColumn] ?? ''));
  const knownRows = (text = '') => (first ?? cachedRows).filter((row) => matches(text, codeOf?.(row), nameOf(row)));

  const askInPlace = async (page: number, text: string | undefined) => {
    const answer = await ask(page, text);
    if (page > 1 || !answer.ok) return answer;
    const rows = inPlaceOf(knownRows(text), answer.rows, idColumn);
    if (!text) setFirst(rows);
    return { ...answer, rows };
  };
  const pages = usePages({ ask: askInPlace, idColumn, keepsRows, onAnswer });
  const { failure, onRetry, onEnd } = pages.list;
  const isAnswered = pages.answeredSearch === pages.search.trim() && (pages.rows.length > 0 || (!pages.isLoading && failure === undefined));
  const rows = isAnswered ? pages.rows : knownRows(pages.search);

  const searchService = (text: string) => {
    onSearchChange?.(text);
    pages.setSearch(text);
  };
  const takeText = () => {
    sheet.onClose();
    freeText?.onTake(pages.search);
  };
  const offersFreeText = freeText && (!freeText.onlyWithoutRows || rows.length === 0 || failure !== undefined);

  return (
    <PickSheet
      {...sheet}
      rows={rows}
      idOf={(row) => row[idColumn] as Id}
      nameOf={nameOf}
      codeOf={codeOf}
      // Without a count the line stays, so that the rows below don't move.
      subtitle={subtitle && (failure === undefined && !pages.list.loading ? subtitle(pages.found) : ' ')}
      loading={pages.isLoading}
      failure={failure}
      onRetry={onRetry}
      onEnd={paged ? onEnd : undefined}
      searchable={search !== 'none'}
      onSearch={search === 'service' ? searchService : undefined}
      searchCleaning={freeText?.cleaning}
      searchAction={offersFreeText && <IconButton tinted icon={freeText.icon} label={freeText.label} onPress={takeText} />}
    />
  );
}
