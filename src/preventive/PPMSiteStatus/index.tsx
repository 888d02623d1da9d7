/*
 * Runs the first page of a preventive work order in up to two steps. Next waits for the settings,
 * saves the chosen status in the background and then opens either the declaration or the scanner.
 * The declaration step checks the mandatory items, saves the whole list and opens the scanner. The
 * choice and the switches live here, above both steps, so going back from the declaration keeps
 * them.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { closeWork, useWork } from '@/capture/currentWork/work';
import { usePhotos } from '@/capture/photos/usePhotos';
import { alert, refuse, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { goBack, openRoute } from '@/shell/navigation';
import { cdispatch, useFields } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';
import { confirmWithout } from '@/steps/record/confirmWithout';

import { preventiveModule } from '../preventiveModule';
import { usePreloadedRows } from '../usePreloadedRows';
import { DeclarationStep } from './DeclarationStep';
import { LoadDeclarationItems, LoadSiteSettings, LoadSiteStatuses, SaveSiteStatus, type SiteSettings } from './requests';
import { BuildDeclarationRecords, BuildSiteStatusRecord, firstUndeclared, type DeclarationItem, type SiteStatusRow } from './siteRecords';
import { sitePhotos, SiteStep } from './SiteStep';

/**
 * Number accepts both 1 and "1". Without a row the value is NaN, so no declaration is asked for.
 */
const needsDeclaration = ([settings]: readonly SiteSettings[]) => Number(settings?.SelfdeclarationPPm) === 1;
const openScanner = () => openRoute('Scanner', { scanners: 'Ppmworkorder' });

/** The first page of a preventive work order: the status of the site and, where the tenant asks for it, a self declaration. */
export function PPMSiteStatus() {
  const { SelectedCCmComplaint } = useFields('SelectedCCmComplaint');
  // The checklist page claims the work order. Until then it only collects the pending saves.
  const work = useWork({ module: preventiveModule.name, key: SelectedCCmComplaint[0]?.PPMCreationAssetIDPK as Id });
  const statuses = usePreloadedRows(LoadSiteStatuses);
  const declarations = usePreloadedRows(LoadDeclarationItems);
  const settings = usePreloadedRows(LoadSiteSettings);
  const photos = usePhotos(sitePhotos, async () => work.key);
  const [step, setStep] = useState<'site' | 'declaration'>('site');
  const [chosen, setChosen] = useState<SiteStatusRow>();
  // Holds only the ids that are on. The items are derived from the rows, so loading the rows again
  // does not reset a switch.
  const [switchedOn, setSwitchedOn] = useState<readonly Id[]>([]);
  // Shared by both steps. It also locks the lookup, because a running check works with the status
  // chosen when Next was pressed and would miss a later one.
  const [busy, run] = useBusy();
  const { isFocused } = useNavigation();

  // With 7 switched on, the rows 5 and 7 get Checked 0 and 1.
  const withChecks = (rows: readonly SiteStatusRow[]) =>
    rows.map((row): DeclarationItem => ({ ...row, Checked: switchedOn.includes(row.EmpTechSiteStatusIDPK) ? 1 : 0 }));
  const toggleSwitch = ({ EmpTechSiteStatusIDPK: id, Checked }: DeclarationItem) =>
    setSwitchedOn(Checked === 1 ? switchedOn.filter((other) => other !== id) : [...switchedOn, id]);

  const CheckSelfDeclaration = async () => {
    if (!chosen) {
      const list = await statuses.load();
      // A choice is demanded when the list arrived or is known to be empty. After a failed load
      // there may be nothing to choose from, so the user is asked whether to go on without it.
      if (list.ok || list.outcome === 'none') return void refuse(['siteStatus', 'Kindly Select Site Status'], alert);
      if (!(await confirmWithout('site status', list))) return;
    }
    // Going on before the settings have arrived would skip a mandatory declaration.
    const answer = await settings.load();
    // The user may have left while the settings were loading. Nothing may then be saved or opened
    // on top of the other page.
    if (!isFocused()) return;
    // Not awaited, so a slow connection does not hold up the next step. The status is missing here
    // if the user confirmed going on without one.
    if (chosen) void SaveSiteStatus(work, 'site status', (context) => [BuildSiteStatusRecord(chosen, context)]);
    if (answer.ok && needsDeclaration(answer.rows)) setStep('declaration');
    else openScanner();
  };

  const StartWorkorder = async () => {
    const answer = await declarations.load();
    if (!isFocused()) return;
    if (answer.outcome === 'none') return toastFailure(answer);
    if (!answer.ok) return (await confirmWithout('self declaration', answer)) ? openScanner() : undefined;
    const items = withChecks(answer.rows);
    const missing = firstUndeclared(items);
    // The id as text matches the name of the item's RefusableArea, which ties the refusal to that
    // switch. Without a missing item there is nothing to refuse.
    if (refuse(missing && [String(missing.EmpTechSiteStatusIDPK), `Enable ${missing.EmpTechSiteStatusName ?? ''}`], alert)) return;
    // Items that are switched off are sent too, with Checked 0.
    void SaveSiteStatus(work, 'self declaration', (context) => BuildDeclarationRecords(items, context));
    openScanner();
  };

  const backAction = () => {
    if (step === 'declaration') return setStep('site');
    // Leaving the page drops the photos and closes the work order before navigating. The return
    // from the declaration above skips this, because the work order is still in use.
    cdispatch({ type: 'PPMSiteStatusImageArray', payload: [] });
    closeWork();
    goBack();
  };

  return (
    <Screen
      title={step === 'site' ? 'Site Status' : 'Self Declaration'}
      onBack={backAction}
      footer={
        <Footer
          title={step === 'site' && needsDeclaration(settings.rows) ? 'Next' : 'Scan & Start'}
          busy={busy}
          nextBtn={() => void run(step === 'site' ? CheckSelfDeclaration : StartWorkorder)}
        />
      }
    >
      {step === 'site' ? (
        <SiteStep statuses={statuses} chosen={chosen} onChoose={setChosen} isLocked={busy} photos={photos} />
      ) : (
        <DeclarationStep items={withChecks(declarations.rows)} status={declarations.status} onToggle={toggleSwitch} onBack={backAction} />
      )}
    </Screen>
  );
}
