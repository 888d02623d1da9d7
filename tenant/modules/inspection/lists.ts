/*
 * Answers which inspections a technician has and how many are closed or open, separately for log
 * sheets and operation statuses. The functions list and counts each take a kind and return the
 * query for it, and both draw on assignedTo, so a count agrees with the list beside it. Rows join
 * the inspection with its asset, looked up at the time of the call.
 */
import { rows } from '../../answers';
import { BadRequest, type Module, type Query, type Slot } from '../../module';
import type { Organisation } from '../../organisation';
import { paged } from '../../select';
import { assetById } from '../assets/state';
import { frequencies, inspectionsOf, type Inspection, type Kind } from './data';
import { meterParameters } from './parameters';

/**
 * Turns the id from the slot, number or text, into the number stored with the person, which
 * assignedTo can then compare strictly.
 */
function employeeOf({ people }: Organisation, id: Slot): number {
  const person = people.find(({ employeeId }) => String(employeeId) === String(id));
  if (!person) throw new BadRequest(`No employee ${id}`);
  return person.employeeId;
}

/**
 * The kind is compared first, so the employee is looked up only for inspections of that kind.
 */
const assignedTo = (organisation: Organisation, employee: Slot, kind: Kind) =>
  inspectionsOf(organisation).filter((one) => one.kind === kind && one.employeeId === employeeOf(organisation, employee));

function rowOf(organisation: Organisation, inspection: Inspection) {
  // The asset may be missing; its columns are then undefined, but the inspection is still listed.
  const asset = assetById(organisation, inspection.assetId);
  return {
    DSMWorkOrder: inspection.number,
    WOStatus: inspection.status,
    ContractName: asset?.ContractName,
    BuildingName: asset?.BuildingName,
    SpotName: asset?.SpotName,
    DivisionName: asset?.DivisionName,
    EquipmentName: asset?.EquipmentName,
    AssetTagNo: asset?.AssetTagNo,
    AssetBarcode: asset?.AssetBarcode,
    DSMFreqName: inspection.frequency,
    DSMCreationAssetIDPK: inspection.ownerId,
    DSMWoID: inspection.workOrderId,
    ...(inspection.kind === 'operationStatus' && {
      DSMWoIDPK: inspection.workOrderKey,
      DSMCreationStatusDetailIDPK: inspection.statusDetailId,
      DSMFrequencyID: frequencies[inspection.frequency],
      AssetID: inspection.assetId,
    }),
  };
}

const list =
  (kind: Kind): Query =>
  (slots, { organisation }) =>
    paged(
      assignedTo(organisation, slots.p1, kind).map((inspection) => rowOf(organisation, inspection)),
      slots,
    );

const counts =
  (kind: Kind): Query =>
  ({ p1 }, { organisation }) => {
    const all = assignedTo(organisation, p1, kind);
    // Open is what remains after the closed ones: the nine initial log sheets, three of them
    // closed, give 3, 6 and 9.
    const closed = all.filter(({ status }) => status === 'CLOSED').length;
    return rows([{ TechClosed: closed, TechOpen: all.length - closed, TechAllINS: all.length }]);
  };

/** A technician's inspections of both kinds, their counts, and the meter parameters of a log sheet. */
export const inspectionLists: Module = {
  queries: {
    INSPECTIONLOGSHEETLISTOFWOCOUNT: counts('logSheet'),
    INSPECTIONOPERATIONSTATUSLISTOFWOCOUNT: counts('operationStatus'),
    INSPECTIONLOGSHEETLISOFWORKORDERDEATILS: list('logSheet'),
    INSPECTIONOPERATIONSTATUSLISOFWORKORDERDEATILS: list('operationStatus'),
    TAVROLSCUSTOMDSMASSMETERREADINGID: (slots, { organisation }) => {
      // Called only for its check: an unknown employee is refused, although the parameters do not
      // depend on who asks.
      employeeOf(organisation, slots.p1);
      return paged(meterParameters, slots);
    },
  },
};
