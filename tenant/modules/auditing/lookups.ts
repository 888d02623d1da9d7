/*
 * Supplies the choices for a new audit: priorities, categories, sub categories and check points.
 * The two form selects first pass checkSelect, which compares the whole request with the expected
 * slots and returns the paging; then `like` applies the search text and `paged` cuts the page. The
 * default check points of a sub category come from a separate query on the auditing path. Nothing
 * here changes data.
 */
import { checkLayout, numbered, slotTests, type Layout } from '../../layout';
import { BadRequest, type Call, type Module, type Slot } from '../../module';
import { like, paged } from '../../select';
import { priorityRows } from '../masterData';
import { auditCheckpoints, auditSubCategories, type AuditCheckpoint } from './categories';
import { knownUser } from './creation';
import { onAuditingPath, searchPattern } from './rows';

const { id } = slotTests;

/** Checks a form select: `columns` filters that are null unless `filled`, then paging, key, order, sort, user group and user. */
function checkSelect(call: Call, columns: number, filled: Layout, size: number, key: string) {
  // Seven slots follow the columns, so 76 columns make the 83 slots of the priority form and 17
  // make the 24 of form 898. `filled` is spread last because its entries must replace the nulls of
  // the same name.
  checkLayout(call, call.slots, { ...numbered([...Array<null>(columns).fill(null), 1, size, key, null, null, id, knownUser]), ...filled });
  return { page: 1, size };
}

/**
 * The slots in which the priority form repeats its search text. The numbers left out, such as 40
 * and 45, must stay null.
 */
const prioritySearchSlots = [
  36, 37, 38, 39, 41, 42, 43, 44, 46, 47, 49, 50, 52, 53, 54, 55, 57, 58, 59, 60, 61, 64, 65, 67, 68, 69, 70, 71, 72, 73, 74, 75, 76,
];

function priorities(call: Call) {
  const search = call.slots.p36;
  const filled = Object.fromEntries(prioritySearchSlots.map((slot) => [`p${slot}`, search]));
  // p36 is the source of the text, so it is tested for its pattern; the other slots only have to
  // equal it. Without a search all of them are null.
  const paging = checkSelect(call, 76, { ...filled, p36: searchPattern }, 500, 'PriorityIDPK');
  return paged(like(priorityRows, search, ['PriorityName']), paging);
}

const checkpointRow = ({ id: RMBDMCheckPointIDPK, name: RMCheckPointName }: AuditCheckpoint) => ({ RMBDMCheckPointIDPK, RMCheckPointName });

/**
 * `filled` holds the slots that differ from null for this list, and nameColumn is the column that
 * the search looks at. `rows` receives the category from p3, which only the sub category list
 * uses.
 */
type List = { size: number; filled: Layout; nameColumn: string; rows(category: Slot): Record<string, unknown>[] };

/** The three lists of form 898, by their key column. */
const lists: Record<string, List> = {
  RMCATEGORYIDPK: {
    size: 100,
    filled: { p5: false },
    nameColumn: 'RMCategoryName',
    // The Set compares objects by identity, so a category appears once only if its sub categories
    // share the same category object.
    rows: () =>
      [...new Set(auditSubCategories.map(({ category }) => category))].map((one) => ({ RMCategoryIDPK: one.id, RMCategoryName: one.name })),
  },
  RMCATEGORYSUBIDPK: {
    size: 50,
    filled: { p3: id, p5: false },
    nameColumn: 'RMCategorySubName',
    rows: (category) =>
      auditSubCategories
        .filter((one) => String(one.category.id) === String(category))
        .map((one) => ({ RMCategorySubIDPK: one.id, RMCategorySubName: one.name })),
  },
  RMBDMCheckPointIDPK: {
    size: 500,
    filled: { p4: 0, p9: 1, p10: 0, p11: knownUser },
    nameColumn: 'RMCheckPointName',
    // This list sends its ids as texts; the default check points come with numbers.
    rows: () => auditCheckpoints.map((one) => ({ ...checkpointRow(one), RMBDMCheckPointIDPK: String(one.id) })),
  },
};

/**
 * p20 both selects the list and is checked as the key, and its spelling must match exactly,
 * including upper and lower case. p17 has to repeat the search text of p16.
 */
function categoriesAndCheckpoints(call: Call) {
  const { p3, p16, p20 } = call.slots;
  const list = lists[String(p20)];
  if (!list) throw new BadRequest(`FP898S3 has no list ${p20}`);
  const paging = checkSelect(call, 17, { ...list.filled, p16: searchPattern, p17: p16 }, list.size, String(p20));
  return paged(like(list.rows(p3), p16, [list.nameColumn]), paging);
}

/** The lists from which a new audit is put together. */
export const auditLookups: Module = {
  queries: {
    TAVROFASTORECHECKPONITSDETAILS: onAuditingPath((slots, call) => {
      // Category and sub category must belong together; a pair that does not exist gives an empty
      // page, not an error.
      checkLayout(call, slots, { ...numbered([id, id, ...Array<null>(8).fill(null)]), PageSize_int: 500 });
      const found = auditSubCategories.find((one) => [one.category.id, one.id].join() === [slots.p1, slots.p2].join());
      return paged((found?.checkpoints ?? []).map(checkpointRow), slots);
    }),
  },
  paths: {
    FP899S3: { headers: 'none', slots: 83, answer: priorities },
    FP898S3: { headers: 'none', slots: 24, answer: categoriesAndCheckpoints },
  },
};
