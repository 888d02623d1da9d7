/**
 * Turns blocks of names into ordered field lists for the asset requests. The order is part of the
 * contract: checkFields compares a request's keys with a select list one after the other, and
 * registryLists picks asset fields by their position. Names are compared letter by letter, so a
 * respelled name makes matching requests fail. Trimming matters because the blocks start with a
 * line break, which would otherwise yield an empty first name.
 */
const words = (text: string) => text.trim().split(/\s+/);
/**
 * Select filters share one suffix whatever they hold, so AssetCode becomes AssetCode_varchar and
 * the flag IsDraft becomes IsDraft_varchar.
 */
const varchars = (text: string) => words(text).map((name) => `${name}_varchar`);
/**
 * These seven close both select lists. They have suffixes of their own and so must not pass
 * through varchars.
 */
const control = words('PageIndex_int PageSize_int Type_varchar OrderByType_varchar SortOrder_varchar UserGroupKey_int UserAccessKey_int');

/**
 * The 185 filters come first and the control fields after them, which makes 192 keys. Positions
 * count from 1: Owner is 18, DivisionID is 81 and EmpEmailOfficial is 185. Adding, removing or
 * moving a filter shifts the ones behind it, and the position strings in registryLists have to be
 * recounted in the same change. New fields at the end of the block leave the existing positions
 * alone.
 */
export const assetSelectFields = [
  ...varchars(`
    AssetIDPK AssetCode AssetTagNo EquipmentName AssetBarcode EquipmentRefNo SerialNo EquipmentCost YearOfManuf LifeInYear
    WarrMonth InvoiceNo Longitude Latitude AGPSDetails TechSpechName SnaggedRemarks Owner DrawingNo AssetSerialNo BarcodeStat
    FreqStat IsSnagged IsPPMGenerate IsEnablePPM IsEnableBDM IsEnableBMS IsEnableDSM IsHouseKeeping IsSubContract MajorAsset
    CommDate CommDateType CommDateBetween InstalledDate InstalledDateType InstalledDateBetween PurDate PurDateType PurDateBetween
    OnHold OnHoldTillDate OnHoldTillDateType OnHoldTillDateBetween CalibrationAsset CalibrationValidFromDt CalibrationValidToDt
    IsScraped ScrapDate ScrapDateType ScrapDateBetween ScrapValue GRNNo PurValue IsDeprciation FieldRadius IsSales SalesAmount
    SalesDate SalesDateType SalesDateBetween BalanceAmount IsAsset AssetScrptRemarks AssetBookValue AssetZoomvalue IsDefault
    IsDraft BMSKey CustomerAssetkey RFDNo EmployeeKey AssetKey AssetStartDate AssetStartDateType AssetStartDateBetween Remarks
    AssetCategoryID AssetTypeID PriorityID DivisionID DisciplineID BuildingID FloorID SpotID LocalityID StatusID ConditionID
    MakeID ModelID ServiceAreaID ContractID TradeGroupID IsActive DeleStat CreatedUserID CreatedTtm CreatedTtmType
    CreatedTtmBetween UpdatedTtm MakeCode MakeName ModelCode ModelName UserCode UserName AssetCategoryCode AssetCategoryName
    AssetTypCode AssetTypeName PriorityCode PriorityName DivisionCode DivisionName DisciplineCode DisciplineName LocalityCode
    LocalityName BuildingCode BuildingName BuildingNo BuildingLatitude BulidingLongitude BuildingArea FloorCode FloorName
    SpotTypeID SpotTypeCode SpotTypeName AssWingID AssWingCode AssWingName WingLatitude WingLongitude SpotCode SpotName
    LocalityGroupID LocalityGroupCode LocalityGroupName CityID CityCode CityName StatusCode StatusName ConditionCode ConditionDesp
    ConditionName ServiceAreaCode ServiceAreaName ContractGroupID ContractGroupCode ContractGroupName TaxID TaxCode TaxName
    TaxValue CustomerID CustomerCode CustomerName ContractTypeID ContractTypCode ContractTypeName ContractCategID
    ContractCategCode ContractCategName PaymentTermsID PaymentTermsName PaymentType Period ContractCode ContractName StartDate
    StartDateType StartDateBetween EndDate EndDateType EndDateBetween TradeGroupCode TradeGroupName EmployeeID EmployeeCode
    FirstName LastName EmpContactNo1 EmpEmailOfficial`),
  ...control,
];

/**
 * There are 27 filters before the control fields. The picture list gives rules for TransID,
 * ModFormID and the three paging fields, so each other field has to be there and be null. Nothing
 * picks these by position, but their order still counts in checkFields.
 */
export const pictureSelectFields = [
  ...varchars(`
    AdminImageIDPK ImageCode ImageName ImgActualSize ImgCompressSize ImageSource ImgPath ImgType TransType IsDefault IsDraft
    Remarks TransID ModFormID TransTypeID IsActive DeleStat CreatedUserID CreatedTtm CreatedTtmType CreatedTtmBetween UpdatedTtm
    EmployeeID EmployeeCode FirstName UserCode UserName`),
  ...control,
];

/**
 * Each name brings its own type suffix here, so the block goes through words alone. Unlike the
 * select list it has no Type and Between companions for the dates and no control fields at the
 * end, so positions in one list do not hold for the other.
 */
export const newAssetFields = words(`
  AssetIDPK_int AssetCode_varchar AssetTagNo_varchar EquipmentName_varchar AssetBarcode_varchar EquipmentRefNo_varchar
  SerialNo_varchar EquipmentCost_numeric YearOfManuf_int LifeInYear_int WarrMonth_int InvoiceNo_varchar Longitude_varchar
  Latitude_varchar AGPSDetails_varchar TechSpechName_varchar SnaggedRemarks_varchar Owner_varchar DrawingNo_varchar
  AssetSerialNo_int BarcodeStat_bit FreqStat_bit IsSnagged_bit IsPPMGenerate_bit IsEnablePPM_bit IsEnableBDM_bit IsEnableBMS_bit
  IsEnableDSM_bit IsHouseKeeping_bit IsSubContract_bit MajorAsset_bit CommDate_datetime InstalledDate_datetime PurDate_datetime
  OnHold_bit OnHoldTillDate_datetime CalibrationAsset_bit CalibrationValidFromDt_datetime CalibrationValidToDt_datetime
  IsScraped_bit ScrapDate_datetime ScrapValue_numeric GRNNo_int PurValue_numeric IsDeprciation_bit FieldRadius_numeric IsSales_bit
  SalesAmount_numeric SalesDate_datetime BalanceAmount_numeric IsAsset_bit AssetScrptRemarks_varchar AssetBookValue_numeric
  AssetZoomvalue_int IsDefault_bit IsDraft_bit BMSKey_int CustomerAssetkey_int RFDNo_varchar EmployeeKey_int AssetKey_int
  AssetStartDate_datetime Remarks_varchar AssetCategoryID_int AssetTypeID_int PriorityID_int DivisionID_int DisciplineID_int
  BuildingID_int FloorID_int SpotID_int LocalityID_int StatusID_int ConditionID_int MakeID_int ModelID_int ServiceAreaID_int
  ContractID_int TradeGroupID_int IsActive_bit DeleStat_bit CreatedUserID_int CreatedTtm_datetime UpdatedUserID_int
  UpdatedTtm_datetime`);
