import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { openPhone, signIn, useTenant } from '../../../test/phone';
import { workOf, rowOf, findWorkOrder } from '../../../tenant/modules/breakdown/data';
import type { RouteName } from '../../shell/navigation/routes';
import { cdispatch, getState } from '../../shell/store';
import type { WorkOrderRow } from '../../shell/store/records';
import { Button } from '../../shell/widgets/Button';
import { Screen } from '../../shell/widgets/Screen';
import { WorkOrderActionSheet } from '.';

const tenant = useTenant();

let rows: readonly WorkOrderRow[] = [];
let title: string | undefined;

/** A list as the sheet knows it: the row goes into the store, then the sheet opens. */
function List() {
  const [open, setOpen] = useState(false);
  return (
    <Screen title="List">
      {rows.map((row, index) => (
        <Button
          key={index}
          title={`Row ${index}`}
          onPress={() => {
            cdispatch({ type: 'SelectedCCmComplaint', payload: [row] });
            setOpen(true);
          }}
        />
      ))}
      <WorkOrderActionSheet showsheet={open} callbottomsheet={() => setOpen(false)} title={title} />
    </Screen>
  );
}

const next = (name: RouteName) => ({ name, getComponent: () => () => <Screen title={name}>{null}</Screen> });
const routes = [{ name: 'BDMList' as const, getComponent: () => List }, ...(['Scanner', 'BdmAnalysis', 'BdmExecution'] as const).map(next)];

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('smoke', async () => {
  await signIn(tenant, 'ravi');
  const organisation = tenant.organisations.get('north')!.organisation;
  rows = workOf(organisation, 1015, 'analysis', ['assigned']).map((order) => rowOf(order, 'analysis'));
  title = 'Bdmlist';
  await openPhone([{ name: 'BDMList' }], routes);
  act(() => cdispatch({ type: 'ExecuText', payload: 'Analyse' }));
  act(() => cdispatch({ type: 'IsKVDTech', payload: 'false' }));
  press('Row 0');
  press('Accept');
  const start = await screen.findByRole('button', { name: /Start/ });
  fireEvent.press(start);
  await screen.findByRole('heading', { name: /Scanner|BdmAnalysis/ });
  expect(getState().WOStartTime).toMatch(/^\d{4}/);
  expect(findWorkOrder(organisation, rows[0]!.ComplaintIDPK)!.analysis.step).toBe('accepted');
});
