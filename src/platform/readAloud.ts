import * as Speech from 'expo-speech';

import { log } from './log';

export const stopReading = (): Promise<void> => Speech.stop().catch((failure: unknown) => log('Speech not stopped', failure));

/** Speaks a text in the device's default voice, in place of any earlier one. A device without voices stays silent. */
export async function readAloud(text: string): Promise<void> {
  try {
    await Speech.stop();
    Speech.speak(text);
  } catch (failure) {
    log('No speech', failure);
  }
}
