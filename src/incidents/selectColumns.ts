/**
 * Turns two blocks of column names into the filter list of the incident request and the set of
 * columns that a search text fills. Trimming before the split matters, because the line breaks at
 * both ends of a block would otherwise become empty names. The order inside the blocks carries
 * over into the filter list, so a new name has to go where the request expects it. The search set
 * draws on the second block alone; the incident's own filters never receive the search text.
 */
const words = (text: string) => text.trim().split(/\s+/);

/** The incident's own filters, in request order. */
const incidentColumns = words(`
  IncidentIDPK IncidentCode IncidentName IncidentDate IncidentDateType IncidentDateBetween IncidentReceivedBy IncidentReceivedDate
  IncidentReceivedDateType IncidentReceivedDateBetween IncidentDueDate IncidentDueDateType IncidentDueDateBetween InsContactNo
  InsFOVNo InsCurrentCondition InsAddress InsReason InsActionTaken InsRecommendation IncidentTime IsAndroid IncidentClasification
  IsInjured InsRootCause InsImmediateActionBy InsCorrectiveActionBy NotifiedBy NotifiedByRole NotifiedByContactNo WitnessBy
  WitnessByRole WitnessByContactNo ComplaintKey IsDefault IsDraft Remarks IncidentTypeID LocalityID ContractID BuildingID FloorID
  SpotID DivisionID DisciplineID AssetID CCMComplaintModeID CCMPriorityID EmployeeID
`);

/** The remaining filters, most of them from the master records that an incident refers to. */
const joinedColumns = words(`
  EmployeeID1 IsActive DeleStat CreatedUserID CreatedTtm CreatedTtmType CreatedTtmBetween UpdatedTtm UserCode UserName
  IncidentTypeCode IncidentTypeName LocalityGroupID LocalityGroupCode LocalityGroupName CityID CityCode CityName LocalityCode
  LocalityName ContractGroupID ContractGroupCode ContractGroupName TaxID TaxCode TaxName TaxValue CustomerID CustomerCode
  CustomerName ContractTypeID ContractTypCode ContractTypeName ContractCategID ContractCategCode ContractCategName PaymentTermsID
  PaymentTermsName PaymentType Period ContractCode ContractName StartDate StartDateType StartDateBetween EndDate EndDateType
  EndDateBetween BuildingCode BuildingName BuildingNo BuildingLatitude BulidingLongitude BuildingArea FloorCode FloorName
  SpotTypeID SpotTypeCode SpotTypeName AssWingID AssWingCode AssWingName WingLatitude WingLongitude SpotCode SpotName DivisionCode
  DivisionName DisciplineCode DisciplineName AssetCategoryID AssetCategoryCode AssetCategoryName AssetTypeID AssetTypCode
  AssetTypeName PriorityID PriorityCode PriorityName StatusID StatusCode StatusName ConditionID ConditionCode ConditionDesp
  ConditionName MakeID MakeCode MakeName ModelID ModelCode ModelName ServiceAreaID ServiceAreaCode ServiceAreaName TradeGroupID
  TradeGroupCode TradeGroupName EquipmentName EquipmentRefNo AssetBarcode AssetTagNo CCMComplaintModeCode CCMComplaintModeName
  ShiftID ShiftCode ShiftName ClassificationID ClassificationCode ClassificationName DepartmentID DepartmentCode DepartmentName
  DesignationID DesignationCode DesignationName NationalityID NationalityCode NationalityName EmpWorkNatureID NatureOfWorkCode
  NatureOfWorkName EmployeeTypeID EmployeeTypeCode EmployeeTypeName EmploymentTypeID EmploymentTypCode EmploymentTypeName
  EmployeeGroupID EmployeeGroupCode EmployeeGroupName EmpGradeID EmpGradeCode EmpGradeName RegionID RegionCode RegionName
  CountryID CountryCode CountryName CurrencyName CurrencySymbol EmpGenderID EmpGenderName EmpTitleID EmpTitleName EmployeeCode
  FirstName LastName EmpContactNo1 EmpEmailOfficial
`);

/**
 * The incident's own columns come first and the joined ones follow. Swapping the two blocks would
 * change the request order.
 */
export const filterColumns = [...incidentColumns, ...joinedColumns];

/**
 * The first alternative looks at the end of a name, the second at its start. CityID is dropped for
 * its ending, and StartDateBetween for its beginning, along with StartDate and StartDateType.
 * CityName matches neither and stays searchable. The match is case-sensitive.
 */
const isSearchable = (column: string) => !/ID$|^(IsActive|DeleStat|CreatedTtm|UpdatedTtm|StartDate|EndDate)/.test(column);

/** A search text goes into all of these: every joined column except ids, flags and dates. */
export const searchColumns = new Set(joinedColumns.filter(isSearchable));
