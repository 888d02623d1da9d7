import type { Audit } from '@tenant/modules/auditing/data';
import { screen } from '@testing-library/react-native';

import { retryUntil, untilIdle } from '../badConnection';
import { afterBackgroundSaves, enter, pressHeaderBack, tap } from '../controls';
import { press } from '../phone';
import { pickPhoto } from './media';
import { standBy, uploadUntilAlert } from './scheduled';
import { sign } from './sign';

export const isHome = () => screen.queryByText('Hello,');

/** In the scanner. */
export async function enterBuildingCode(code: string): Promise<void> {
  if (!screen.queryByLabelText('Enter QR / Barcode number')) await press('Enter QR / Barcode');
  enter('Enter QR / Barcode number', code);
  await press('Next');
}

export async function untilAuditChecklist(): Promise<void> {
  await screen.findAllByRole('switch', { name: /^Done: / });
  await afterBackgroundSaves();
}

/** From the audit's action sheet to its checklist. */
export async function startAudit(audit: Audit): Promise<void> {
  await press('Start & Scan');
  await enterBuildingCode(audit.place.BuildingCode);
  await untilAuditChecklist();
}

export async function setAllCheckpoints(option: 'Set All Done' | 'Set All Not Done' = 'Set All Done'): Promise<void> {
  await tap('button', /^Set (Status|All)/);
  await tap('option', option);
}

export async function openCheckpoint(name: string): Promise<void> {
  await press(`More: ${name}`);
  await untilIdle();
}

export async function chooseStatus(name: string): Promise<void> {
  await tap('button', /^Status/);
  await tap('option', name);
}

/** In the check point dialog. The picture stays on the phone until the dialog is saved or left. */
export async function takeCheckpointPicture(fileName: string): Promise<void> {
  await pickPhoto('Add Checklist Image', fileName);
  await screen.findByRole('button', { name: 'Remove Checklist Image 1' });
}

/** Adds the picture of a check point and retries until it is stored. For an auditor whose check points need pictures. */
export const addCheckpointPicture = (name: string, fileName: string): Promise<void> =>
  retryUntil(
    async (attempt) => {
      await openCheckpoint(name);
      if (attempt === 0) await takeCheckpointPicture(fileName);
      else await press('Checklist Image 1 is not saved. Try again');
      await pressHeaderBack();
    },
    () => screen.queryByRole('img', { name: `Picture added: ${name}` }),
  );

export async function goToAuditDetails(): Promise<void> {
  await press('Next');
  await screen.findByLabelText('Auditor Remarks *');
  await afterBackgroundSaves();
}

/** Signs on the details page. The first Next only saves the signature. */
export async function signAudit(content?: string): Promise<void> {
  await sign('Auditor Signature *', content);
  await press('Next');
  await afterBackgroundSaves();
  await screen.findByRole('button', { name: 'Remove Auditor Signature' });
}

export async function completeFeedback(): Promise<void> {
  await retryUntil(
    () => press('Complete'),
    () => screen.queryByRole('button', { name: 'Upload' }),
  );
  await afterBackgroundSaves();
}

/** From the checklist to home. */
export const standByAudit = (remarks: string): Promise<void> => standBy(remarks, isHome);

/** The shortest road from the checklist to home, for an auditor without the picture rule and the occupant rule. */
export async function finishAudit(remarks = 'All points checked'): Promise<void> {
  await setAllCheckpoints();
  await goToAuditDetails();
  enter('Auditor Remarks *', remarks);
  await signAudit();
  await press('Next');
  await uploadUntilAlert();
  await press('OK');
  await screen.findByText('Hello,');
}
