/*
 * Drives the gate with a hand-set clock, so the pauses are exact and take no real time.
 */
import { createReadGate } from './readGate';

test('a code in view is handled once, another after the pause, and none while one is being handled', async () => {
  let time = 0;
  let finish = () => {};
  const handled: string[] = [];
  const read = createReadGate(1000, () => time);
  const gate = (code: string) =>
    read(code, () => {
      handled.push(`${code} at ${time}`);
      return code === 'SLOW' ? new Promise<void>((resolve) => (finish = resolve)) : undefined;
    });
  /** Shows a code to the camera for a while; it reports it every 100 ms. */
  const show = async (code: string, duration: number) => {
    for (const end = time + duration; time < end; time += 100) await gate(code);
  };

  await show('A', 5000);
  await show('B', 300);
  expect(handled).toEqual(['A at 0', 'B at 5000']);

  await show('C', 2000);
  // C was last reported at 7200, so at 9800 it has been gone for 2600 ms, past the limit of 2000.
  time += 2500;
  await show('C', 300);
  expect(handled.slice(2)).toEqual(['C at 6000', 'C at 9800']);

  time = 20_000;
  const slow = gate('SLOW');
  time += 5000;
  await show('D', 500);
  finish();
  await slow;
  // SLOW ended at 25500, so the pause of 1000 ms holds D back until 26500.
  await show('D', 1500);
  expect(handled.slice(4)).toEqual(['SLOW at 20000', 'D at 26500']);
});
