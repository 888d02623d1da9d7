import type { Id } from '../records';

type Text = string | null;

/** An asset as the registry's select and search return it. */
export type AssetRegistryRow = {
  AssetIDPK: Id;
  EquipmentName: Text;
  AssetTagNo: Text;
  AssetBarcode: Id | null;
  DivisionName: Text;
  DisciplineName: Text;
  LocalityName: Text;
  BuildingName: Text;
  FloorName: Text;
  SpotName: Text;
  PriorityName: Text;
  ConditionName: Text;
  StatusName: Text;
  MakeName: Text;
  ModelName: Text;
  TotalCount: Id | null;
};
