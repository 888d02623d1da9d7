import { hasValue, isPositive, sameId } from '@/shell/store/compare';
import type { Value, WorkOrderRow } from '@/shell/store/records';
import type { Glyph } from '@/shell/widgets/Icon';

import { contents, type Line, type LinkName, type PlaceKind } from './contents';
import type { Mode } from './sheetMode';

export type User = { IsKVDTech: string | null; EmployeeId: string | null };
export type ActionName = 'accept' | 'reassign' | 'start' | 'assetMissing' | 'assignToMe' | 'assignToOther';
export type Action = { name: ActionName; title: string; kind: 'primary' | 'accept' | 'second' | 'refuse' };

export type Detail = { label: string; value: string; pictures?: PlaceKind };
export type Field = { title: string; value: string; icon: Glyph };

/** The sheet's content and actions for a work order. */
export type SheetModel = {
  heading: string;
  number: string;
  priority: string;
  details: readonly Detail[];
  complainer?: Detail;
  /** The complainer's telephone number. */
  phone: string;
  nature?: Detail;
  /** The picture's URL: '' if there is none, undefined if the sheet shows no picture. */
  picture?: string;
  fields: readonly Field[];
  remarks: readonly Detail[];
  links: readonly LinkName[];
  actions: readonly Action[];
};

const textOf = (value: Value): string => String(value ?? '');

/** `row` is missing while no work order is chosen; `accepted` says that it was accepted since the sheet opened. */
export function sheetModel(mode: Mode, row: WorkOrderRow | undefined, user: User, accepted = false): SheetModel {
  const { heading, number, details, complainer, nature, hasPicture, fields, assetFields = [], remarks = [], links = [] } = contents[mode];
  const read = ({ label, column, pictures }: Line): Detail => ({ label, value: textOf(column && row?.[column]), pictures });
  const isAssetRelated = Number(row?.CCMWoTypeID) === 2;
  return {
    heading: heading.label + read(heading).value,
    number: number.label + read(number).value,
    priority: mode === 'audit' ? textOf(row?.PriorityName) : '',
    details: details.filter(({ column, ifGiven }) => !ifGiven || hasValue(column && row?.[column])).map(read),
    complainer: complainer && read(complainer),
    phone: textOf(row?.MobNo),
    nature: nature && read(nature),
    picture: hasPicture && row ? textOf(row.FilePath) : undefined,
    fields: (row ? [...fields, ...(isAssetRelated ? assetFields : [])] : []).map(({ title, column, icon }) => ({
      title,
      value: textOf(row?.[column]),
      icon,
    })),
    remarks: remarks.map(read),
    links,
    actions: row ? actionsFor(mode, row, user, accepted) : [],
  };
}

const startable = ['30', '29', '12', '13'];
const standBy = '13';

/** The buttons in order, the next step first. */
function actionsFor(mode: Mode, row: WorkOrderRow, { IsKVDTech, EmployeeId }: User, accepted: boolean): readonly Action[] {
  const start = (title: string): Action => ({ name: 'start', title, kind: 'primary' });
  const scanOrStart = start(isPositive(row.AssetID) ? ' Scan & Start' : ' Start');
  const isLead = IsKVDTech === 'true';

  switch (mode) {
    case 'houseKeeping':
    case 'serviceBased':
      return [scanOrStart];
    case 'preventive':
      return [start('Proceed'), { name: 'assetMissing', title: 'Asset Not Found ?', kind: 'refuse' }];
    case 'breakdown': {
      if (accepted || startable.includes(textOf(row.CCMStageID))) return [scanOrStart];
      const accept: Action = { name: 'accept', title: 'Accept', kind: 'accept' };
      return isLead ? [accept, { name: 'reassign', title: 'Reassign', kind: 'second' }] : [accept];
    }
    case 'audit': {
      const isMine = sameId(row.EmployeeIDPK, EmployeeId);
      const isOnStandBy = textOf(row.RMCCMStageID) === standBy;
      if (isMine && isOnStandBy) return [start('Start & Scan')];
      // No further actions until home has loaded the user's role.
      if (!isLead && IsKVDTech !== 'false') return [];
      const toOther = (title: string): readonly Action[] => (isLead ? [{ name: 'assignToOther', title, kind: 'second' }] : []);
      if (isMine) return [start('Start & Scan'), ...toOther('Reassign to an auditor')];
      if (hasValue(row.EmployeeIDPK)) return [];
      return [{ name: 'assignToMe', title: 'Assign to me', kind: 'accept' }, ...toOther('Assign to an auditor')];
    }
  }
}
