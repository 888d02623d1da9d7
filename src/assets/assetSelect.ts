/*
 * Builds the select request of the asset registry from one marked list of column names. The list
 * is parsed once, when the module loads; its marks yield the two exported column groups, and the
 * bare names become the slots of the request. A caller can spread one value over a group with
 * fillColumns and pass the result as filters to selectFromRegistry. That function fills the
 * remaining columns with null and adds the paging, the kind and the stored user ids before it
 * posts.
 */
import { readStored } from '@/platform/storage';
import { post, type Answer, type Slots } from '@/shell/service';
import type { Value } from '@/shell/store/records';

/** The filter columns of the asset select, in order. A lookup puts its search text into those marked "%"; "#" marks its id filters. */
const markedColumns = `
  AssetIDPK AssetCode AssetTagNo EquipmentName AssetBarcode EquipmentRefNo SerialNo EquipmentCost YearOfManuf LifeInYear WarrMonth
  InvoiceNo Longitude Latitude AGPSDetails TechSpechName SnaggedRemarks %Owner %DrawingNo %AssetSerialNo %BarcodeStat %FreqStat
  %IsSnagged %IsPPMGenerate %IsEnablePPM %IsEnableBDM %IsEnableBMS %IsEnableDSM %IsHouseKeeping %IsSubContract %MajorAsset
  CommDate CommDateType CommDateBetween InstalledDate InstalledDateType InstalledDateBetween PurDate PurDateType PurDateBetween
  %OnHold OnHoldTillDate OnHoldTillDateType OnHoldTillDateBetween %CalibrationAsset %CalibrationValidFromDt %CalibrationValidToDt
  %IsScraped ScrapDate ScrapDateType ScrapDateBetween %ScrapValue %GRNNo %PurValue %IsDeprciation %FieldRadius %IsSales
  %SalesAmount SalesDate SalesDateType SalesDateBetween %BalanceAmount %IsAsset AssetScrptRemarks %AssetBookValue %AssetZoomvalue
  IsDefault IsDraft %BMSKey %CustomerAssetkey %RFDNo %EmployeeKey %AssetKey AssetStartDate AssetStartDateType
  AssetStartDateBetween Remarks #AssetCategoryID #AssetTypeID #PriorityID #DivisionID #DisciplineID #BuildingID #FloorID #SpotID
  #LocalityID #StatusID #ConditionID #MakeID #ModelID #ServiceAreaID #ContractID #TradeGroupID IsActive DeleStat CreatedUserID
  CreatedTtm CreatedTtmType CreatedTtmBetween UpdatedTtm %MakeCode %MakeName %ModelCode %ModelName %UserCode %UserName
  %AssetCategoryCode %AssetCategoryName %AssetTypCode %AssetTypeName %PriorityCode %PriorityName %DivisionCode %DivisionName
  %DisciplineCode %DisciplineName %LocalityCode %LocalityName %BuildingCode %BuildingName %BuildingNo %BuildingLatitude
  %BulidingLongitude %BuildingArea %FloorCode %FloorName #SpotTypeID %SpotTypeCode %SpotTypeName #AssWingID %AssWingCode
  %AssWingName %WingLatitude %WingLongitude %SpotCode %SpotName #LocalityGroupID %LocalityGroupCode %LocalityGroupName #CityID
  %CityCode %CityName %StatusCode %StatusName %ConditionCode %ConditionDesp %ConditionName %ServiceAreaCode %ServiceAreaName
  #ContractGroupID %ContractGroupCode %ContractGroupName #TaxID %TaxCode %TaxName %TaxValue #CustomerID %CustomerCode
  %CustomerName #ContractTypeID %ContractTypCode %ContractTypeName #ContractCategID %ContractCategCode %ContractCategName
  #PaymentTermsID %PaymentTermsName %PaymentType %Period %ContractCode %ContractName StartDate StartDateType StartDateBetween
  EndDate EndDateType EndDateBetween %TradeGroupCode %TradeGroupName #EmployeeID %EmployeeCode %FirstName %LastName %EmpContactNo1
  %EmpEmailOfficial`
  .trim()
  .split(/\s+/);

/**
 * Strips one leading mark, so "%Owner" becomes "Owner" while "AssetCode" stays as it is. An entry
 * must pass through here before it is used as a filter or slot name.
 */
const nameOf = (column: string) => column.replace(/^[%#]/, '');
/**
 * The filter needs the raw entries with their marks still on, so the names are stripped only
 * afterwards. For "#" the entry "#SpotID" gives "SpotID", and "%SpotCode" is left out.
 */
const columnsMarked = (mark: string) => markedColumns.filter((column) => column.startsWith(mark)).map(nameOf);

export const searchColumns = columnsMarked('%');
export const idColumns = columnsMarked('#');

/**
 * Gives each listed column the same value: the columns Owner and GRNNo with the value 'pump'
 * become { Owner: 'pump', GRNNo: 'pump' }. An empty list gives an empty object, which filters
 * nothing.
 */
export const fillColumns = (columns: readonly string[], value: Value): Slots => Object.fromEntries(columns.map((name) => [name, value]));

/** Selects assets or master data. `filters` are by column name without the type suffix; all other columns are sent as null. */
export async function selectFromRegistry<Row>(kind: string, filters: Slots, page: number, size: number): Promise<Answer<Row>> {
  // Walks the column list, not the filters, so a filter whose name is not in the list is not sent.
  // The filters { SpotID: 7 } give SpotID_varchar: 7 and null in the other column slots. Because
  // of `??`, the values 0, false and '' still go out as filters.
  const data = {
    ...Object.fromEntries(markedColumns.map(nameOf).map((name) => [`${name}_varchar`, filters[name] ?? null])),
    PageIndex_int: page,
    PageSize_int: size,
    Type_varchar: kind,
    OrderByType_varchar: null,
    SortOrder_varchar: null,
    UserGroupKey_int: await readStored('UserGroupID'),
    UserAccessKey_int: await readStored('UserID'),
  };
  return post('AssetRegistry_Select/', { data });
}
