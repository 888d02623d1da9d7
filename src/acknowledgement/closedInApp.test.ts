/*
 * Follows a work order through the whole app: it is closed, found under Not Signed, signed by the
 * customer and then found under Signed. Both modules run the same steps and differ in how the
 * order is closed.
 */
import '@test/roads/media';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { fillFeedback, openList, showCounts, submitFeedback, toggle } from '@test/roads/acknowledgement';
import { goOn, pumpBreakdown, startStage, upload } from '@test/roads/breakdown';
import { fillClosingLists, fillRemarksAndSign } from '@test/roads/breakdownPages';
import { carryOutScheduled, openDashboard, todaysOrders } from '@test/roads/scheduled';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';

const tenant = useTenant();

/**
 * Returns the id by which the test later finds the card.
 */
async function closePreventive() {
  const order = todaysOrders(tenant, 'preventive')[0]!;
  await carryOutScheduled(order);
  return order.id;
}

async function closeBreakdown() {
  const order = pumpBreakdown(tenant.organisation(), 'execution', { OccupantDetails: false });
  await startStage('execution', order);
  await fillClosingLists();
  await fillRemarksAndSign('Seal replaced');
  await goOn();
  await upload();
  await press('OK');
  return order.id;
}

// The first entry is also the start of the label of the count to open.
test.each([
  ['Preventive', closePreventive],
  ['Breakdown', closeBreakdown],
])(
  'a %s work order closed in the app moves from Not Signed to Signed',
  async (type, close) => {
    await signIn(tenant);
    await openPhone([{ name: 'home' }]);
    await openDashboard('preventive');
    const id = await close();
    act(() => openRoute('CAFindClosedWO'));
    await showCounts(0);
    await openList(`${type}, Not Signed`);
    // The box is labelled with the number, which ends in the id. Because of the `$`, id 12 does
    // not match a number ending in 123.
    await toggle(new RegExp(`${id}$`));
    await press('Next');
    await fillFeedback();
    await submitFeedback();

    await openList(`${type}, Signed`);
    await act(async () => void fireEvent.press(screen.getByRole('button', { name: new RegExp(`^Work order \\S+${id},`) })));
    // One match for the start and one for the end, so a missing time fails the test.
    expect(screen.getAllByText(/^\d\d-\d\d-\d{4} \d\d:\d\d:\d\d$/)).toHaveLength(2);
  },
  120_000,
);
