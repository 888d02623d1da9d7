/*
 * Plays the jobs of a working day through the app's screens, with exported functions for a job or
 * a part of it, built from the page helpers in roads. Each job expects the page that its comment
 * names and ends where the comment says, so that jobs can be chained. Remarks, signatures and
 * photos carry the job's word from entry or occupantOf, which lets jobsIn find the job again in a
 * stored value. Checks for empty fields and missing signatures along the way catch input left over
 * from another job.
 */
import type { Audit } from '@tenant/modules/auditing/data';
import type { WorkOrder } from '@tenant/modules/breakdown/data';
import type { PlannedOrder } from '@tenant/modules/scheduled/data';
import { screen } from '@testing-library/react-native';

import { dismissMessages, untilIdle } from '../badConnection';
import { enter, pressHeaderBack, tap } from '../controls';
import { press } from '../phone';
import * as acknowledgement from '../roads/acknowledgement';
import { openAuditing, openOwnAudit } from '../roads/auditCreation';
import * as auditing from '../roads/auditWork';
import * as breakdown from '../roads/breakdown';
import { fillClosingLists, fillFindings } from '../roads/breakdownPages';
import { addEmployees } from '../roads/employees';
import * as inspection from '../roads/inspection';
import { addPhoto } from '../roads/media';
import * as scheduled from '../roads/scheduled';
import { rate } from '../roads/scheduled';
import { sign } from '../roads/sign';
import * as tickets from '../roads/tickets';
import { entry, occupantOf, type Job } from './entries';

/** Presses Back until home shows. */
export async function goHome(): Promise<void> {
  // Five presses are the limit, so a page that doesn't lead home makes the search for the greeting
  // fail instead of looping forever.
  for (let pages = 0; pages < 5 && !auditing.isHome(); pages += 1) await pressHeaderBack();
  await screen.findByText('Hello,');
  await untilIdle();
}

/**
 * For the job Repair, the moment After and the album Execution, the names are "Take After Picture"
 * and "Execution After Images 1", and the content is "RepairJob after".
 */
const photo = (job: Job, moment: 'Before' | 'After', album: string) =>
  addPhoto(`Take ${moment} Picture`, `${album} ${moment} Images 1`, 'photo.jpeg', entry(job, moment.toLowerCase()));

/** Checks that the page starts without remarks and demands a signature of its own, then enters the remarks. */
async function enterRemarksUnsigned(job: Job, signer = 'Technician') {
  const label = `${signer} Remarks *`;
  // Remarks kept from an earlier job would show up here.
  expect(await screen.findByLabelText(label)).toHaveDisplayValue('');
  enter(label, entry(job, 'remarks'));
  // Next is pressed without a signature on purpose: the page must refuse, which it wouldn't do if
  // another job's signature were still there.
  await press('Next');
  await untilIdle();
  // The job stands in both arrays so that a failed comparison names it. Exactly one message is
  // expected, so an unrelated message that is still open fails the step too.
  expect([job, await dismissMessages()]).toEqual([job, [expect.stringMatching(/signature (should not be|is) empty/)]]);
}

/**
 * Leaves the signed page open, because callers go on differently: beginPreventive goes back to the
 * checklist, the others go forward.
 */
async function signOff(job: Job) {
  await enterRemarksUnsigned(job);
  await sign('Technician Signature *', entry(job, 'technician'));
}

async function giveFeedback(job: Job, stars: number) {
  await rate(stars);
  enter('Occupant Remarks', occupantOf(job).remarks);
  await sign('Occupant Signature', entry(job, 'occupant'));
}

/** From home and back. */
export async function raiseAndTakeTicket(): Promise<void> {
  await tickets.scanForTicket('Northgate Business Park', 'NBP-CHWP-002');
  await tickets.classifyTicket('Chilled water leak');
  await tickets.attachPhoto(`${entry('Ticket', 'photo')}.jpeg`);
  enter('Enter Description', entry('Ticket', 'description'));
  await tickets.submitTicket();
  await tickets.selfAssign();
}

/** From the dashboard and back. The analysis leaves the repair to the execution. */
export async function analyse(order: WorkOrder): Promise<void> {
  await breakdown.startStage('analysis', order);
  await fillFindings();
  await photo('Analysis', 'Before', 'Analysis');
  await press('Next');
  await tap('radio', 'No');
  await signOff('Analysis');
  await breakdown.goOn();
  await breakdown.upload();
  await press('OK');
}

/** From the dashboard and back, with a colleague and all of the occupant's feedback. */
export async function repair(order: WorkOrder): Promise<void> {
  await breakdown.startStage('execution', order);
  await fillClosingLists();
  await photo('Repair', 'After', 'Execution');
  await addEmployees('SUNITA RAO');
  await signOff('Repair');
  await breakdown.goOn();
  // The contact details go in through the edit form, while giveFeedback adds the rating, remarks
  // and signature after the form is closed with Update.
  const { name, email, mobile } = occupantOf('Repair');
  await press('Edit Occupant Details');
  for (const [label, text] of Object.entries({ Name: name, Email: email, Mobile: mobile })) enter(`Occupant ${label}`, text);
  await press('Update');
  await giveFeedback('Repair', 9);
  await breakdown.goOn('Complete');
  await breakdown.upload();
  await press('OK');
}

/** From the dashboard and back: signed, but put on standby before the occupant page. */
export async function beginPreventive(order: PlannedOrder): Promise<void> {
  await scheduled.openTodaysList('preventive');
  await scheduled.startScheduled(order);
  await photo('Preventive', 'Before', 'PPM');
  await scheduled.setAllDone();
  await scheduled.goToDetails();
  await signOff('Preventive');
  // Standby is reached from the checklist, so go back there with the remarks and the signature
  // already entered. resumePreventive expects to find both again.
  await pressHeaderBack();
  await scheduled.untilChecklist();
  await scheduled.standBy(entry('Preventive', 'standby'));
}

/** From the dashboard and back. The occupant gives only a name. */
export async function resumePreventive(order: PlannedOrder): Promise<void> {
  await scheduled.openTodaysList('preventive');
  await scheduled.startScheduled(order);
  // The picture, remarks and signature of beginPreventive must have outlasted the standby, so that
  // step has to run first on the same order.
  await screen.findByRole('button', { name: 'Remove PPM Before Images 1' });
  // setAllDone isn't repeated, so the way to the details rests on the checklist as beginPreventive
  // left it.
  await scheduled.goToDetails();
  expect(screen.getByLabelText('Technician Remarks *')).toHaveDisplayValue(entry('Preventive', 'remarks'));
  await screen.findByRole('button', { name: 'Remove Technician Signature' });
  await photo('Preventive', 'After', 'PPM');
  await scheduled.leaveDetails();
  enter('Enter Occupant Name', occupantOf('Preventive').name);
  await uploadScheduled();
}

/**
 * Shared end of the scheduled jobs. It needs the occupant page open, with whatever the occupant
 * gives already entered.
 */
async function uploadScheduled() {
  await scheduled.completeOccupantPage();
  await scheduled.uploadUntilAlert();
  await scheduled.confirmUpload();
}

/** From the dashboard and back. Without `stars` everything optional is left out. */
export async function keepHouse(job: Job, order: PlannedOrder, stars?: number): Promise<void> {
  await scheduled.openTodaysList('houseKeeping');
  await scheduled.startScheduled(order);
  // No picture of another order may show up. The query form is needed because getAllByLabelText
  // would throw on the empty result that is expected here.
  expect(screen.queryAllByLabelText(/Before Images/)).toHaveLength(0);
  // The rating also decides about the picture and the occupant's details, and 0 would count as
  // left out.
  if (stars) await photo(job, 'Before', 'SS');
  await scheduled.setAllDone();
  await scheduled.goToDetails();
  await signOff(job);
  await scheduled.leaveDetails();
  if (stars) {
    const { name, email, mobile } = occupantOf(job);
    // The labels differ from those in repair: "Enter Occupant Mobile No." here, "Occupant Mobile"
    // there.
    for (const [label, text] of Object.entries({ Name: name, Email: email, 'Mobile No.': mobile })) enter(`Enter Occupant ${label}`, text);
    await giveFeedback(job, stars);
  }
  await uploadScheduled();
}

/** From the inspection home and back. */
export async function readMeters(number: string, barcode: string): Promise<void> {
  await inspection.openInspectionList('Log Sheet');
  await inspection.openInspection(number, barcode);
  await inspection.takeArrivalPhotos(entry('Meter', 'arrival'), entry('Meter', 'before'));
  await inspection.typeMeterReadings([{ value: '12.5', remark: entry('Meter', 'reading') }]);
  await inspection.leaveReadings();
  await signOff('Meter');
  await breakdown.goOn();
  await inspection.uploadInspection(['ANITA DESAI']);
  await press('OK');
  await screen.findByRole('heading', { name: 'Inspection' });
}

/** From home and back, for an auditor who needs no occupant feedback. */
export async function carryOutAudit(audit: Audit): Promise<void> {
  await openAuditing();
  await openOwnAudit(audit.number);
  await auditing.startAudit(audit);
  await auditing.setAllCheckpoints();
  await auditing.goToAuditDetails();
  await enterRemarksUnsigned('Audit', 'Auditor');
  await auditing.signAudit(entry('Audit', 'auditor'));
  // signAudit has already pressed Next once, which only saves the signature. This second press
  // leaves the page.
  await press('Next');
  await scheduled.uploadUntilAlert();
  await press('OK');
}

/** From the search form to the counts. */
export async function acknowledge({ columns }: WorkOrder): Promise<void> {
  // With 0 days both From and To are today, so the work order must fall within today's counts.
  await acknowledgement.showCounts(0);
  await acknowledgement.openList('Breakdown, Not Signed');
  await acknowledgement.toggle(`Select ${columns.ComplaintNo}`);
  await press('Next');
  await rate(6);
  expect(screen.getByLabelText('Occupant Remarks *')).toHaveDisplayValue('');
  enter('Occupant Remarks *', entry('Customer', 'remarks'));
  await press('Submit');
  // The first Submit goes out unsigned and must be refused with just this message. submitFeedback
  // presses Submit again after the signature.
  expect(await dismissMessages()).toEqual(['Please put occupant signature']);
  await sign('Occupant Signature *', entry('Customer', 'occupant'));
  await acknowledgement.submitFeedback();
}

/** From home to the next user's home. The logout must not warn of unsent work. */
export async function changeUser(login: string): Promise<void> {
  await press('Log out');
  // The question is matched by its whole text, so a dialog with other words, such as a warning,
  // fails here.
  await screen.findByText('Are you sure you want to log out ?');
  await press('Yes');
  await press('OK');
  enter('User Name', login);
  enter('Password', 'demo');
  await press('Login');
  await screen.findByText('Hello,');
  await untilIdle();
  // Clears the messages that are open by now, because enterRemarksUnsigned and acknowledge later
  // compare the complete list of messages.
  await dismissMessages();
}
