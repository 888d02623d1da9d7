import type { Id } from '../records';

type Name = string | null;

/** The scanned asset that a ticket is about. */
export type TicketAssetRow = {
  /** 0 or "0": the code is no asset of the contract. */
  InvalidAsset?: Id | null;
  AssetIDPK?: Id | null;
  ContractIDPK?: Id | null;
  ContractName?: Name;
  LocalityID?: Id | null;
  LocalityName?: Name;
  BuildingID?: Id | null;
  BuildingName?: Name;
  FloorID?: Id | null;
  FloorName?: Name;
  SpotID?: Id | null;
  SpotName?: Name;
  DivisionID?: Id | null;
  DivisionName?: Name;
  DisciplineID?: Id | null;
  DisciplineName?: Name;
};
