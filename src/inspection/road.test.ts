/*
 * Walks both inspection kinds through the app, from the list to the upload, and checks what the
 * test tenant has stored. The kinds table holds the input and expected result of each kind, so the
 * same steps run for both. The first test follows the full road to an approval request on every
 * connection, the second the approval flows that end without one. Each test starts signed in on
 * the inspection main page.
 */
import '@test/roads/media';
import { approvals, setApprovalFlow, type Flow } from '@tenant/modules/approval';
import { assetById } from '@tenant/modules/assets/state';
import { inspectionsOf } from '@tenant/modules/inspection/data';
import { mediaOf } from '@tenant/modules/media';
import { testOnEveryConnection, untilIdle } from '@test/badConnection';
import { isUploaded } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import {
  completeInspection,
  leaveReadings,
  markAssetOk,
  openInspection,
  openInspectionList,
  takeArrivalPhotos,
  typeMeterReadings,
  typeOperationValues,
  uploadInspection,
} from '@test/roads/inspection';
import { screen } from '@testing-library/react-native';

import { visibleToast } from '@/shell/dialogs/queue';
import { getState } from '@/shell/store';

const tenant = useTenant();
/**
 * Looks the inspection up on each call, so a call after the upload sees what was stored by then.
 */
const stored = (number: string) => inspectionsOf(tenant.organisation()).find((one) => one.number === number)!;

const kinds = [
  {
    name: 'Log Sheet',
    number: 'LS/26/3101',
    barcode: 'NBP-CH-001',
    // Two readings are typed, but all eight parameters are posted, so six empty ones are expected
    // after them. The typed '0' must arrive as a reading.
    enterReadings: () => typeMeterReadings([{ value: '0' }, { value: '12.5', remark: 'Needle sticks' }]),
    form: 1020,
    codes: ['36', '37', '38', '45'],
    document: '63101',
    record: { p6: 'All fine, no leaks', p11: 1 },
    readings: ['0|', '12.5|Needle sticks', ...Array<string>(6).fill('|')],
    list: 'LogSheetALLWOList',
  },
  {
    name: 'Operation Status',
    number: 'OS/26/5401',
    barcode: '7781200402',
    // The comma in the action is cleaned away, so p7 is expected as 'Test run 10 min'. The log
    // sheet keeps the comma of its remark in p6.
    enterReadings: () => typeOperationValues({ 'Start Value': '0', 'End Value': '12.5', 'Action Taken': 'Test run, 10 min' }),
    form: 1022,
    codes: ['33', '34', '35', '46'],
    document: '75401',
    record: { p4: 'OK', p5: '0', p6: '12.5', p7: 'Test run 10 min', p8: 'All fine no leaks' },
    readings: [],
    list: 'OperationalStatusALLWOList',
  },
] as const;

beforeEach(async () => {
  // Signing in comes first, as the phone opens directly on a page behind the login.
  await signIn(tenant);
  await openPhone([{ name: 'InspectionMainPage' }]);
});

describe.each(kinds)('$name', (kind) => {
  testOnEveryConnection('from the list to the approval request', tenant, async () => {
    await openInspectionList(kind.name);
    await openInspection(kind.number, kind.barcode);
    await takeArrivalPhotos();
    await markAssetOk();
    await kind.enterReadings();
    // Leaving the readings page comes before the completion page, where the remark is entered.
    await leaveReadings();
    await completeInspection('All fine, no leaks');
    await uploadInspection(['ANITA DESAI']);

    const { records, readings, ownerId } = stored(kind.number);
    // Matching against an array also checks its length, so a record saved twice on a bad
    // connection fails here.
    expect(records).toMatchObject([kind.record]);
    // Compares value and remark of each reading in order, which also shows any reading that was
    // posted twice.
    expect(readings.map(({ p6, p8 }) => `${p6}|${p8}`)).toEqual(kind.readings);
    const media = mediaOf(tenant.organisation()).filter(({ form }) => form === kind.form);
    // The photos may arrive in any order, so the result is sorted, and the codes in the kinds
    // table must be listed in ascending order.
    expect(media.map(({ owner, code }) => `${owner} ${code}`).sort()).toEqual(kind.codes.map((code) => `${ownerId} ${code}`));
    expect(approvals(tenant.organisation()).requests).toMatchObject([
      { form: kind.form, documentId: kind.document, approverId: '31', remarks: 'Approval' },
    ]);
    await press('OK');
    await screen.findByRole('heading', { name: 'Inspection' });
  });

  // The toast is left out where the upload must end without a message. emptiesList tells whether
  // the store's work order list is expected to be empty afterwards.
  test.each<{ flow: Flow; toast?: string; emptiesList: boolean }>([
    { flow: 'none', emptiesList: true },
    { flow: 'inInbox', emptiesList: true },
    { flow: 'noApprovers', toast: 'No approval process', emptiesList: false },
    { flow: 'noHierarchy', toast: 'No Hierarchy', emptiesList: false },
    { flow: 'final', toast: 'No approval process', emptiesList: false },
  ])('an upload with the approval flow "$flow" ends without a request', async ({ flow, toast, emptiesList }) => {
    const organisation = tenant.organisation();
    // Whether approvals apply at all is set for the technician; the other endings belong to a sample inspection each.
    if (flow === 'none') setApprovalFlow(organisation, flow);
    const first = stored(kind.number);
    // Takes the sample whose routing equals the flow and otherwise the first inspection. For
    // 'none' the setting made above does the work.
    const inspection = inspectionsOf(organisation).find((one) => one.kind === first.kind && one.routing === flow) ?? first;
    await openInspectionList(kind.name);
    await openInspection(inspection.number, String(assetById(organisation, inspection.assetId)?.AssetBarcode));
    // Goes on without arrival photos, and the after photo is left out below as well, so this road
    // also covers an upload without them.
    await press('Next');
    await leaveReadings();
    await completeInspection('Done', { afterPhoto: false });
    await press('Upload');
    await untilIdle();
    // Both are compared at once, so a failure shows the upload state together with the message.
    expect([isUploaded(), visibleToast()?.message]).toEqual([true, toast]);

    await press('OK');
    await screen.findByRole('heading', { name: 'Inspection' });
    expect(getState()[kind.list].length === 0).toBe(emptiesList);
    expect(getState().CCMComplaintReload).toBe('uploaded');
    // The record must be saved exactly once even though no approval follows.
    expect(inspection.records).toHaveLength(1);
    expect(tenant.asked('FPC3S3/')).toEqual([]);
  });
});
