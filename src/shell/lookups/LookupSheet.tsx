import type { PagedRow } from '../hooks/pages';
import { usePages, type PagesOptions } from '../hooks/usePages';
import type { Id } from '../store/records';
import type { Cleaning } from '../widgets/cleaningNotice';
import type { Glyph } from '../widgets/Icon';
import { IconButton } from '../widgets/IconButton';
import { PickSheet } from '../widgets/PickSheet';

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
  /** Rows of an earlier request. They are offered while the unfiltered list is loading or has failed to load. */
  cachedRows?: readonly Row[];
};

/** A pick list whose rows come from the service. They are requested each time it opens. The host closes it, also after a choice. */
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
  const pages = usePages({ ask, idColumn, keepsRows, onAnswer });
  const { failure, onRetry, onEnd } = pages.list;
  const isUnanswered = pages.rows.length === 0 && pages.search === '' && (pages.isLoading || failure !== undefined);
  const rows = isUnanswered ? cachedRows : pages.rows;

  const searchService = (text: string) => {
    onSearchChange?.(text);
    pages.setSearch(text);
  };
  const offersFreeText = freeText && (!freeText.onlyWithoutRows || rows.length === 0 || failure !== undefined);

  return (
    <PickSheet
      {...sheet}
      rows={rows}
      idOf={(row) => row[idColumn] as Id}
      nameOf={(row) => String(row[nameColumn] ?? '')}
      codeOf={codeColumn && ((row) => String(row[codeColumn] ?? ''))}
      subtitle={failure === undefined && !pages.list.loading ? subtitle?.(pages.found) : undefined}
      loading={pages.isLoading}
      failure={failure}
      onRetry={onRetry}
      onEnd={paged ? onEnd : undefined}
      searchable={search !== 'none'}
      onSearch={search === 'service' ? searchService : undefined}
      searchCleaning={freeText?.cleaning}
      searchAction={
        offersFreeText && <IconButton tinted icon={freeText.icon} label={freeText.label} onPress={() => freeText.onTake(pages.search)} />
      }
    />
  );
}
