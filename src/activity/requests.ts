/*
 * Requests the choices for activities through `commonSelect`: activity types without a filter,
 * contracts and localities narrowed to the employee id in device storage. Both employee lists
 * share one helper, which reads that id anew on every call.
 */
import { readStored } from '@/platform/storage';
import { commonSelect, type Answer } from '@/shell/service';
import type { ActivityType, Id } from '@/shell/store/records';

export const activityTypes = (): Promise<Answer<Omit<ActivityType, 'Checked'>>> => commonSelect('ACTIVITY');

/** Loads the first 50 contracts or locations of the signed-in employee. */
const sitesOfEmployee = async <Row>(kind: string): Promise<Answer<Row>> =>
  commonSelect(kind, { p2: await readStored('EmployeeID') }, { size: 50 });

export const contracts = () => sitesOfEmployee<{ ContractIDPK: Id; ContractName: string }>('ContractIDPK');
export const localities = () => sitesOfEmployee<{ LocalityIDPK: Id; LocalityName: string }>('LocalityIDPK');
