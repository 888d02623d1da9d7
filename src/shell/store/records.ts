/** An id from the service or storage: 15 and "15" are equal (see `sameId`). */
export type Id = string | number;

/** The value of a row column or request slot. */
export type Value = Id | boolean | null | undefined;

export type TokenRecord = { TokenIDPK: Id; TokenName: string };

/** A row of a work-order list, kept whole: later screens read columns that the list itself doesn't. */
export type WorkOrderRow = {
  MediaOption?: string | null;
  ComplaintIDPK?: Id | null;
  [column: string]: Value;
};

export type InspectionWorkOrderRow = {
  DSMCreationAssetIDPK?: Id | null;
  AssetBarcode?: Id | null;
  [column: string]: Value;
};

/** A home tile that the user may open. `MenuID` 1 to 11 says which. */
export type ModuleRightsRow = {
  AdminTavroRightsIDPK: Id;
  ATRModName: string;
  IsTavroRights: boolean;
  MenuID: number;
  IsTools: boolean;
};

/** The one running activity or break, as it is kept on the device. */
export type RunningActivity = {
  ReturnIDPK: Id;
  TypeIDPK: Id;
  ActivityName: string;
  /** Local time, "yyyy-MM-dd HH:mm:ss". */
  StartDateTime: string;
  InLat: string;
  InLon: string;
};

/** A type of activity that can be started. At most one is `Checked`. */
export type ActivityType = { TypeIDPK: Id; ActivityName: string; Checked: 'Yes' | 'No' };

/** A row of the tenant's media store. `ImgPath` can be shown or played as it is. */
export type MediaListRow = {
  AdminImageIDPK: Id;
  ImageCode: string | null;
  ImageName: string;
  ImgPath: string;
  ImgType: string;
  TransType: string;
  TransID: Id;
};

/** The stage that the audio recorder saves to. `IDPK` may still be empty or outdated: the save takes its owner from the work order. */
export type AudioTarget = { ModeformID: number; IDPK: Id; Name: 'analysis' | 'execution' };

/** A picture of an asset in the tenant's register. */
export type AssetImageRow = { ImageType: Id; FilePath: string | null; [column: string]: Value };

/** A picture that has not been uploaded yet. */
export type NewPhoto = { ImgPath: string; filename: string; ImgCode: string; AdminImageIDPK: '' };

export type PhotoEntry = MediaListRow | NewPhoto;

/** The one element of a signature field. Without an `AdminImageIDPK` it has not been accepted yet. */
export type SignatureRecord = {
  value: string;
  filename: string;
  signname: string;
  base64: string;
  ImgCode: string;
  ModFormID?: number;
  AdminImageIDPK: Id | null;
};

/** A reason for which a work order may go on without its asset's code. */
export type BarcodeStatusRow = { PPMStatusIDPK: Id; StatusName: string };

/** The asset by which a scan replaced the one of a breakdown work order. */
export type ScannedAsset = { AssetIDPK?: Id | null; AssetBarcode?: Id | null; AssetTagNo?: string | null; [column: string]: Value };

/** An asset of the register. */
export type AssetDetailRow = {
  AssetIDPK: Id;
  AssetTagNo: string | null;
  EquipmentName: string | null;
  AssetBarcode: Id | null;
  DivisionName: string | null;
  DisciplineName: string | null;
  PriorityName: string | null;
  ConditionName: string | null;
  SerialNo: string | null;
  MakeID: Id | null;
  MakeName: string | null;
  ModelID: Id | null;
  ModelName: string | null;
  /** "dd-MM-yyyy" */
  MFDate: string | null;
  HydrantDate: string | null;
  LocalityID: Id | null;
  LocalityName: string | null;
  BuildingID: Id | null;
  BuildingName: string | null;
  FloorID: Id | null;
  FloorName: string | null;
  SpotID: Id | null;
  SpotName: string | null;
};
