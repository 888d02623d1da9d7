/*
 * Shows the asset of the last scanned code in one tab and its work orders in the other. Loading
 * runs in sequence: the asset comes first, because its `AssetIDPK` is needed to ask for the
 * pictures and the work orders. The asset and its pictures go through the store, while the work
 * orders stay in local state.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { showToast } from '../../shell/dialogs';
import { goBack, openRoute } from '../../shell/navigation';
import { cdispatch, useFields, useWatch } from '../../shell/store';
import { space } from '../../shell/theme/look';
import { ActionBar } from '../../shell/widgets/ActionBar';
import { Button } from '../../shell/widgets/Button';
import { Nothing } from '../../shell/widgets/Nothing';
import { Screen } from '../../shell/widgets/Screen';
import { Halves } from '../../shell/widgets/Tabs';
import { loadAssetImages, loadScannedAsset } from '../loadScannedAsset';
import { assetWorkOrders, type AssetWorkOrderRow } from '../requests';
import { AssetFeedbackForm } from './AssetFeedbackForm';
import { AssetRecord } from './AssetRecord';
import { AssetWorkOrders } from './AssetWorkOrders';

const tabs = [
  { id: 'asset', title: 'Asset' },
  { id: 'history', title: 'Work Order History' },
] as const;

/** The asset whose code was scanned last: what the register has of it, and what was done to it this year. */
export function SelectedAsset() {
  const { Assetdatas, AssetDetailsSingleData, UserName } = useFields('Assetdatas', 'AssetDetailsSingleData', 'UserName');
  const [tab, setTab] = useState<(typeof tabs)[number]['id']>('asset');
  const [loading, setLoading] = useState(true);
  const [workOrders, setWorkOrders] = useState<readonly AssetWorkOrderRow[]>([]);
  const [reporting, setReporting] = useState(false);

  const load = async () => {
    // `loadScannedAsset` leaves this list alone when its request fails, so emptying it here keeps
    // the previous asset from appearing under the new code.
    cdispatch({ type: 'Assetdatas', payload: [] });
    cdispatch({ type: 'AssetDetailsValue', payload: [] });
    const asset = await loadScannedAsset();
    // The asset tab doesn't wait for the work orders. This also comes before the check for a
    // missing asset, as the page would otherwise go on loading forever.
    setLoading(false);
    if (!asset) return;
    // Not awaited, so that slow pictures don't delay the work orders.
    void loadAssetImages(asset.AssetIDPK);
    const answer = await assetWorkOrders(asset.AssetIDPK);
    // After a failed answer the list stays empty without the message below, which is meant for an
    // asset that really has no work orders.
    if (!answer.ok) return;
    setWorkOrders(answer.rows);
    if (answer.rows.length === 0) showToast('No Workorders found for this Asset');
  };
  useWatch([], () => void load());

  // Feedback needs a loaded asset, so the button is absent while loading and in the history tab.
  const canReport = tab === 'asset' && Assetdatas.length > 0;
  return (
    <Screen
      title="Asset Details"
      scrolls={false}
      onBack={() => openRoute('home', { usern: UserName })}
      onBackKey={goBack}
      footer={
        canReport && (
          <ActionBar>
            <Button title="Submit Asset Feedback" onPress={() => setReporting(true)} />
          </ActionBar>
        )
      }
    >
      <Halves tabs={tabs} chosen={tab} onChoose={setTab} />
      <ScrollView key={tab} contentContainerStyle={styles.content}>
        {loading || Assetdatas.length === 0 ? (
          <Nothing loading={loading} />
        ) : tab === 'asset' ? (
          Assetdatas.map((asset) => <AssetRecord key={asset.AssetIDPK} asset={asset} />)
        ) : (
          <AssetWorkOrders rows={workOrders} />
        )}
      </ScrollView>
      {reporting && <AssetFeedbackForm asset={AssetDetailsSingleData[0]} onClose={() => setReporting(false)} />}
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, gap: space.cards, paddingVertical: space.card } });
