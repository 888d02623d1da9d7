/*
 * Turns a picker key, the draft and a search text into the request for that picker's rows.
 * loadPickerRows makes one pattern of the text and passes it to a form query for priorities,
 * another for categories and sub categories, or a common query for the other lists. Ids already
 * chosen in the draft go along as parent slots of the dependent lists.
 */
import { readStored } from '@/platform/storage';
import { commonSelect, formSelect, likePattern, type Slots } from '@/shell/service';
import type { AuditPickRow } from '@/shell/store/rows/auditing';

import type { AuditDraft } from './draft';
import type { PickerKey } from './pickers';

/** The columns of form 899 that a search looks through. */
const prioritySearchSlots = Array.from({ length: 41 }, (_, index) => 36 + index).filter(
  (slot) => ![40, 45, 48, 51, 56, 62, 63, 66].includes(slot),
);

function priorities(search: string | null) {
  // The range covers p36 to p76, which is 41 slots; without the eight excluded ones the same
  // pattern goes into 33.
  const slots = Object.fromEntries(prioritySearchSlots.map((slot) => [`p${slot}`, search]));
  return formSelect<AuditPickRow>(899, 'PriorityIDPK', slots, { size: 500, headers: 'none', path: 'FP899S3' });
}

/**
 * The parent is spread first, so p5, p16 and p17 would win over a parent slot of the same name.
 */
const categories = (key: string, size: number, search: string | null, parent: Slots = {}) =>
  formSelect<AuditPickRow>(898, key, { ...parent, p5: false, p16: search, p17: search }, { size, headers: 'none', path: 'FP898S3' });

/**
 * Parents may use p3, p4, p5 and p7; p2 and p6 are taken by the employee and the search.
 */
const commonList = async (kind: string, search: string | null, parents: Slots = {}) =>
  commonSelect<AuditPickRow>(kind, { ...parents, p2: await readStored('EmployeeID'), p6: search }, { size: 500 });

/** The rows of a picker under the choices made so far. The letter case of the query kinds is the service's. */
export function loadPickerRows(key: PickerKey, draft: AuditDraft, text = '') {
  const search = likePattern(text);
  // Each request is wrapped in a function, so building this table sends nothing and only the entry
  // for the key runs.
  const requests = {
    priority: () => priorities(search),
    category: () => categories('RMCATEGORYIDPK', 100, search),
    subCategory: () => categories('RMCATEGORYSUBIDPK', 50, search, { p3: draft.category }),
    contract: () => commonList('CONTRACTIDPK', search),
    division: () => commonList('DIVISIONIDPK', search),
    location: () => commonList('LocalityIDPK', search, { p3: draft.contract }),
    building: () => commonList('BUILDINGIDPK', search, { p4: draft.location }),
    floor: () => commonList('FloorIDPK', search, { p5: draft.building }),
    spot: () => commonList('SPOTIDPK', search, { p5: draft.building, p7: draft.floor }),
  };
  return requests[key]();
}
