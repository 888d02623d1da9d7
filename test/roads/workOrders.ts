import { setApprovalFlow } from '@tenant/modules/approval';
import { audits } from '@tenant/modules/auditing/data';
import type { Stage } from '@tenant/modules/breakdown/data';
import type { MaintenancePlan } from '@tenant/modules/scheduled/data';
import { act, screen } from '@testing-library/react-native';

import { pressBackKey } from '@/shell/dialogs/backKey';

import { dismissMessages, untilIdle } from '../badConnection';
import { button, enter, isUploaded, tap } from '../controls';
import { openPhone, press, signIn, type Tenant } from '../phone';
import { openAuditing, openOwnAudit } from './auditCreation';
import * as auditing from './auditWork';
import { pumpBreakdown, startStage } from './breakdown';
import { fillStage } from './breakdownPages';
import * as scheduled from './scheduled';
import * as washroom from './washroom';

/** One work order of any module, so that a test can run as a table over all of them. */
export type WorkOrderRoad = {
  /** The work order as the tenant holds it. */
  stored: { step: string; recordId: number | null };
  /** The number of its record's form. */
  form: number;
  /** From home to its first page. */
  start(): Promise<void>;
  /** From its first page to the upload page. */
  fill(): Promise<void>;
};

const breakdown = (stage: Stage, form: number) => (tenant: Tenant) => {
  const order = pumpBreakdown(tenant.organisation(), stage);
  setApprovalFlow(tenant.organisation(), 'none');
  const start = async () => {
    await press('Work Orders');
    await startStage(stage, order);
  };
  return { stored: order[stage]!, form, start, fill: () => fillStage(stage) };
};

const planned = (plan: MaintenancePlan, form: number) => (tenant: Tenant) => {
  const order = scheduled.todaysOrders(tenant, plan)[0]!;
  order.asksOccupant = false;
  const start = async () => {
    await scheduled.openDashboard(plan);
    await scheduled.openTodaysList(plan);
    await scheduled.startScheduled(order);
  };
  const fill = async () => {
    await scheduled.setAllDone();
    await scheduled.goToDetails();
    await scheduled.signOff('Done');
    await scheduled.leaveDetails();
  };
  return { stored: order, form, start, fill };
};

function audit(tenant: Tenant) {
  const stored = audits(tenant.organisation())[0]!;
  const start = async () => {
    await openAuditing();
    await openOwnAudit(stored.number);
    await auditing.startAudit(stored);
  };
  const fill = async () => {
    await auditing.setAllCheckpoints();
    await auditing.goToAuditDetails();
    enter('Auditor Remarks *', 'Done');
    await auditing.signAudit();
    await press('Next');
  };
  return { stored, form: 907, start, fill };
}

function washroomJob(tenant: Tenant) {
  const { first } = washroom.janitorsJobs(tenant);
  const start = async () => {
    await washroom.openJanitorHome();
    await washroom.openJobList('Assigned to me');
    await washroom.startJob(first);
  };
  const fill = async () => {
    await washroom.markMandatoryDone();
    await washroom.goToCompletion();
    await washroom.signJob();
  };
  return { stored: first, form: 914, start, fill };
}

const roads = {
  analysis: breakdown('analysis', 700),
  execution: breakdown('execution', 701),
  preventive: planned('preventive', 784),
  houseKeeping: planned('houseKeeping', 914),
  serviceBased: planned('serviceBased', 910),
  audit,
  washroom: washroomJob,
} satisfies Record<string, (tenant: Tenant) => WorkOrderRoad>;

export type ModuleName = keyof typeof roads;
export const allModules = Object.keys(roads) as ModuleName[];
export const modulesWithStandby = allModules.filter((name) => name !== 'washroom');

/** Signs in and starts a work order of the module. `prepare` changes it on the tenant first. */
export async function startWorkOrder(tenant: Tenant, name: ModuleName, prepare?: (road: WorkOrderRoad) => void): Promise<WorkOrderRoad> {
  const road: WorkOrderRoad = roads[name](tenant);
  prepare?.(road);
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.start();
  return road;
}

/** One tap on the last page's button. Returns the messages that follow, with "uploaded" for a success, which stays open. */
export async function uploadOnce(): Promise<string[]> {
  await tap('button', /^(Upload|Submit)$/);
  await untilIdle();
  return isUploaded() || screen.queryByText('Great Job!') ? ['uploaded'] : dismissMessages();
}

/** One try of a standby. Returns the messages that follow. */
export async function standByOnce(): Promise<string[]> {
  await press('Back to standby');
  enter('Standby Remarks', 'Later');
  await press('Ok');
  await untilIdle();
  return dismissMessages();
}

export async function backToFirstPage(): Promise<void> {
  while (!button('Back to standby') && !button('Add / Capture: Before Image')) await act(async () => void pressBackKey());
}
