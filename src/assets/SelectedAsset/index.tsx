/*
 * Loads the scanned asset and shows it in two tabs, with the feedback form on top when asked for.
 * The asset itself comes first, since its id is needed to request the pictures and the work
 * orders. Details are read from the store, while the work orders and the failure messages are
 * local state. First load, refresh and the retry buttons all go through the same `load`.
 */
import { useState } from 'react';

import { showToast } from '@/shell/dialogs';
import { useLoad } from '@/shell/hooks/useLoad';
import { goBack, openRoute } from '@/shell/navigation';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';
import { ScrollPage } from '@/shell/widgets/ScrollPage';
import { Halves } from '@/shell/widgets/Tabs';

import { loadAssetImages } from '../AssetForm/assetImages';
import { loadScannedAsset } from '../loadScannedAsset';
import { assetWorkOrders, type AssetWorkOrderRow } from '../requests';
import { AssetFeedbackForm } from './AssetFeedbackForm';
import { AssetRecord } from './AssetRecord';
import { AssetWorkOrders } from './AssetWorkOrders';

const tabs = [
  { id: 'asset', title: 'Asset' },
  { id: 'history', title: 'Work Order History' },
] as const;

/** The most recently scanned asset: its details and this year's work orders. */
export function SelectedAsset() {
  const { Assetdatas, AssetDetailsSingleData, UserName } = useFields('Assetdatas', 'AssetDetailsSingleData', 'UserName');
  const [tab, setTab] = useState<(typeof tabs)[number]['id']>('asset');
  // Starts as true, so the first render shows loading instead of an empty result. A refresh does
  // not raise it again.
  const [loading, setLoading] = useState(true);
  const workOrders = useLoad<AssetWorkOrderRow>();
  const [failure, setFailure] = useState<string>();
  const [imagesFailure, setImagesFailure] = useState<string>();
  const [reporting, setReporting] = useState(false);

  const LoadAssetWorkOrders = async (assetId: Id) => {
    const { ok, rows } = await workOrders.load(assetWorkOrders(assetId));
    // Only for an accepted answer without rows; a failed one is shown in the history tab instead.
    if (ok && rows.length === 0) showToast('No Workorders found for this Asset');
  };

  const load = async () => {
    const asset = await loadScannedAsset(setFailure);
    // Set before the next requests, so the details appear without waiting for pictures and work
    // orders.
    setLoading(false);
    // The two requests run side by side. The result of the picture load replaces the earlier
    // message, so an old failure does not outlast a successful retry.
    if (asset) await Promise.all([loadAssetImages(asset.AssetIDPK).then(setImagesFailure), LoadAssetWorkOrders(asset.AssetIDPK)]);
  };
  // The store may still hold the asset of an earlier visit. Emptying it before the load keeps that
  // asset from showing under a code that is not found.
  useWatch([], () => {
    cdispatch({ type: 'Assetdatas', payload: [] });
    cdispatch({ type: 'AssetDetailsValue', payload: [] });
    void load();
  });

  // Governs both tabs: until an asset is known, either one shows the placeholder and the feedback
  // button is absent.
  const isKnown = !loading && Assetdatas.length > 0;
  // The two ways back differ: the header's leads to the home screen, the device's back key to the
  // previous one.
  return (
    <Screen
      title="Asset Details"
      scrolls={false}
      onBack={() => openRoute('home', { usern: UserName })}
      onBackKey={goBack}
      footer={isKnown && tab === 'asset' && <Footer title="Submit Asset Feedback" nextBtn={() => setReporting(true)} />}
    >
      <Halves tabs={tabs} chosen={tab} onChoose={setTab} />
      <ScrollPage key={tab} onRefresh={load}>
        {!isKnown ? (
          <EmptyState inPage loading={loading} failure={failure} onRetry={load} />
        ) : tab === 'asset' ? (
          Assetdatas.map((asset) => <AssetRecord key={asset.AssetIDPK} asset={asset} imagesFailure={imagesFailure} onRetry={load} />)
        ) : (
          <AssetWorkOrders rows={workOrders.rows} loading={workOrders.loading} failure={workOrders.failure} onRetry={load} />
        )}
      </ScrollPage>
      {reporting && <AssetFeedbackForm asset={AssetDetailsSingleData[0]} onClose={() => setReporting(false)} />}
    </Screen>
  );
}
