import { mediaOf } from '@tenant/modules/media';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { act, screen, waitFor } from '@testing-library/react-native';
import { useRef } from 'react';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

import type { RouteEntry } from '@/shell/navigation/firstRoutes';
import { cdispatch, getState } from '@/shell/store';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { closeWork, openWork, currentWork } from '../currentWork/work';
import { keepSignature } from './signature';
import { SignatureArea, type SignatureHandle } from './SignatureArea';

jest.mock('react-native-svg/lib/commonjs/fabric/NativeSvgViewModule', () => ({
  __esModule: true,
  default: { toDataURL: (_view: unknown, _options: unknown, give: (png: string) => void) => give('iVBORw0KGgo=') },
}));

function Closing() {
  const signature = useRef<SignatureHandle>(null);
  return (
    <Screen title="Closing">
      <SignatureArea ref={signature} title="Technician Signature *" value="1" param="Tech" ImgCode="3" ModFormID={700} />
      <Button title="Next" onPress={() => void signature.current?.Signsave()} />
    </Screen>
  );
}
const routes: RouteEntry[] = [{ name: 'BDMAnalysis2', getComponent: () => Closing }];

const tenant = useTenant();
const stored = () => mediaOf(tenant.organisation());
const draw = () =>
  act(async () =>
    fireGestureHandler(getByGestureTestId('Technician Signature *'), [
      { state: State.BEGAN, x: 10, y: 20 },
      { state: State.ACTIVE, x: 30, y: 40 },
      { state: State.END, x: 60, y: 20 },
    ]),
  );

beforeEach(async () => {
  closeWork();
  await signIn(tenant);
  openWork({ module: 'analysis', key: 41, recordId: 9001, claim: async () => 9001 });
  await openPhone([{ name: 'BDMAnalysis2' }], routes);
});

test('a drawn signature is stored for the work order and removed again; an empty pad saves nothing', async () => {
  await press('Next');
  expect(getState().BDMTechSign).toEqual([]);
  await draw();
  expect(getState()).toMatchObject({ SignDrag: true, BDMTechSignDrag: 'ok' });
  await press('Next');
  await waitFor(() => expect(stored()).toMatchObject([{ owner: '9001', form: 700, code: '3', kind: 'sign', type: 'png' }]));
  expect(stored()[0]?.name).toMatch(/^[1-9]\d{3}Tech\d+\.png$/);
  await waitFor(() => expect(getState().BDMTechSign[0]?.AdminImageIDPK).toBe(stored()[0]?.id));
  await press('Remove');
  await waitFor(() => expect(stored()).toEqual([]));
  await screen.findByRole('button', { name: 'Clear' });
  expect(getState()).toMatchObject({ BDMTechSign: [], SignDrag: false, BDMTechSignDrag: '' });
});

test('a signature that is taken back while it is on its way does not come back', async () => {
  tenant.faults.set('FP10S1/', { late: 300 });
  await draw();
  await press('Next');
  await press('Remove');
  await waitFor(() => expect(tenant.requests.map(({ name }) => name)).toContain('CCMIMAGEDELETE'));
  await waitFor(() => expect(stored()).toEqual([]));
  expect(getState().BDMTechSign).toEqual([]);
});

test('a refused signature is told, kept, and stored by the repetition before the upload', async () => {
  tenant.faults.set('FP10S1/', { refuse: 'The store is closed for maintenance' });
  await draw();
  await press('Next');
  await screen.findByText('The store is closed for maintenance');
  expect(getState().BDMTechSign).toHaveLength(1);
  expect(await currentWork()?.pending.repeat()).toMatchObject({ outcome: 'refused' });
  tenant.faults.clear();
  expect(await act(async () => currentWork()?.pending.repeat())).toBeUndefined();
  expect(stored()).toHaveLength(1);
  expect(getState().BDMTechSign[0]?.AdminImageIDPK).toBe(stored()[0]?.id);
});

test('the signature of an inspection belongs to its row and is held when the service has it; that of an incident waits for its page', async () => {
  const pad = { param: 'Tech', ImgCode: '38', ModFormID: 1020 } as const;
  cdispatch({ type: 'SelectedIMLSComplaint', payload: [{ DSMCreationAssetIDPK: 310 }] });
  keepSignature({ ...pad, value: '12', nameOf: (signname) => `LS-77${signname}` }, 'iVBORw0KGgo=');
  expect(getState().InspectionLSTechSign).toEqual([]);
  await waitFor(() => expect(getState().InspectionLSTechSign).toHaveLength(1));
  expect(stored()).toMatchObject([{ owner: '310', form: 1020, code: '38', name: expect.stringMatching(/^LS-77Tech\d+\.png$/) }]);

  keepSignature({ ...pad, value: '3', ImgCode: '26', ModFormID: 828 }, 'iVBORw0KGgo=');
  expect(getState().PPMTechSign).toMatchObject([{ ImgCode: '26', AdminImageIDPK: null }]);
  expect(stored()).toHaveLength(1);
});
