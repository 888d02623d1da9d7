import { useNavigation } from '@react-navigation/native';

import { enteredText } from '@/capture/currentWork/captured';
import { confirm, failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { cdispatch, useFields } from '@/shell/store';
import { hasValue, isPositive } from '@/shell/store/compare';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { CardTitle } from '@/shell/widgets/CardTitle';
import { Gridview } from '@/shell/widgets/Gridview';
import { alertAssetFailure, analysisQueue, assetChange, makeGeneral } from '@/workorders/assetChange';

import { ComplaintTypes } from '../ComplaintTypes';
import { analysisLists } from '../pickLists/lists';
import { clearLists } from '../pickLists/savePickLists';

const ask = (text: string, { destructive = false } = {}) => confirm({ title: 'Alert', text, no: 'Cancel', yes: 'Ok', destructive });

/** Switches a new analysis between an asset-related and a general complaint, and shows the asset of the first kind. */
export function ComplaintTypeSwitch() {
  const {
    SelectedCCmComplaint: [row],
    ScannedAssetData: [scanned],
    WOStatusType,
    Complaint_AssetID,
  } = useFields('SelectedCCmComplaint', 'ScannedAssetData', 'WOStatusType', 'Complaint_AssetID');
  const [busy, run] = useBusy();
  const { isFocused } = useNavigation();
  const hasAsset = isPositive(Complaint_AssetID);
  const isLocked = busy || hasValue(row?.CCMComplaintsAnaAddOnID);

  const scanAsset = async () => {
    const question = scanned?.AssetTagNo
      ? 'Do you want to change this workorder Asset ?'
      : 'Would you like to switch this work order to an Asset related complaint?';
    if (await ask(question)) openRoute('Scanner', { scanners: 'Bdmlist', nav: 'bdm' });
  };

  const ChangeWorkOrderAsset = async () => {
    const entered = enteredText();
    const { ok: isGeneral } = await analysisQueue(row).change(
      assetChange,
      () => makeGeneral(row),
      (refusal) =>
        isFocused() ? showToast('Something went wrong', undefined, { top: true }) : alertAssetFailure(row, failureText(refusal)),
    );
    // A late answer must not clear findings that the user has entered or gone on with.
    if (isGeneral && isFocused() && enteredText() === entered) clearLists(analysisLists);
  };

  const chooseGeneral = async () => {
    if (hasAsset && !(await ask('Would you like to switch this work order to a General complaint?', { destructive: true }))) return;
    cdispatch({ type: 'WOStatusType', payload: '1' });
    if (!hasAsset) return;
    cdispatch({ type: 'ScannedAssetData', payload: [] });
    await run(ChangeWorkOrderAsset);
  };

  return (
    <>
      <Card apart>
        <AppText kind="label">Select the Complaint Type :</AppText>
        <ComplaintTypes isAssetRelated={WOStatusType === '2'} {...(!isLocked && { onAssetRelated: scanAsset, onGeneral: chooseGeneral })} />
      </Card>
      {hasAsset && WOStatusType === '2' && (
        <Card>
          <CardTitle title="Barcode / QR" />
          <Gridview icon={{ name: 'tag-outline' }} title="Tag NO" specvalue={scanned?.AssetTagNo || row?.AssetTagNo} lines={2} />
          <Gridview icon={{ name: 'qrcode' }} title="Barcode / QR" specvalue={scanned?.AssetBarcode || row?.AssetBarcode} lines={2} />
        </Card>
      )}
    </>
  );
}
