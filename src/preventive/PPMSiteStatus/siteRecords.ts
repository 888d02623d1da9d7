import type { Slots } from '@/shell/service';
import type { Id, Value } from '@/shell/store/records';

/** A status of the site, or an item of the self declaration. */
export type SiteStatusRow = {
  EmpTechSiteStatusIDPK: Id;
  EmpTechSiteStatusName: string | null;
  IsStatus?: Value;
  /** 1 marks a mandatory declaration item. */
  IsEmpStatusType?: Value;
};

export type DeclarationItem = SiteStatusRow & { Checked: 0 | 1 };

export type RecordContext = { key: Value; userId: string | null; time: string };

const record = ({ key, userId, time }: RecordContext, own: Pick<Slots, 'p3' | 'p4' | 'p5' | 'p6' | 'p12'>): Slots => ({
  p1: 0,
  p2: null,
  p3: own.p3,
  p4: own.p4,
  p5: own.p5,
  p6: own.p6,
  p7: null,
  p8: null,
  p9: null,
  p10: null,
  p11: key || null,
  p12: own.p12,
  p13: 1,
  p14: null,
  p15: userId,
  p16: time,
  p17: userId,
  p18: time,
});

export const BuildSiteStatusRecord = (status: SiteStatusRow, context: RecordContext): Slots =>
  record(context, { p3: 'Site', p4: status.IsStatus || 0, p5: null, p6: null, p12: status.EmpTechSiteStatusIDPK || 0 });

export const BuildDeclarationRecords = (items: readonly DeclarationItem[], context: RecordContext): Slots[] =>
  items.map((item) =>
    record(context, {
      p3: 'HS',
      p4: item.IsStatus || null,
      p5: item.IsEmpStatusType || 0,
      p6: item.Checked,
      p12: item.EmpTechSiteStatusIDPK || null,
    }),
  );

/** The first item that must still be switched on. Only the number 1 blocks; the text "1" just shows the star. */
export const firstUndeclared = (items: readonly DeclarationItem[]): DeclarationItem | undefined =>
  items.find(({ IsEmpStatusType, Checked }) => IsEmpStatusType === 1 && Checked === 0);
