/*
 * Collects materials for a work order, passes them on to be requested, and asks for a saved
 * request to be issued. `useMaterials` holds the list and its rules, while this component draws
 * them and makes the issue call. A pick comes back from the stock list through the store, Add
 * turns it into an item, and Material Request hands the items to the next screen. Issuing needs
 * the request id, which reaches the store when the order's existing request is loaded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { alert, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { PickField } from '@/shell/lookups/PickField';
import { openRoute } from '@/shell/navigation';
import { cdispatch, useFields } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Dots } from '@/shell/widgets/Dots';
import { Gridview } from '@/shell/widgets/Gridview';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { NoticeBand } from '@/shell/widgets/NoticeBand';
import { Picture } from '@/shell/widgets/Picture';
import { RefusableArea } from '@/shell/widgets/RefusableArea';
import { Screen } from '@/shell/widgets/Screen';
import { ValueLine } from '@/shell/widgets/ValueLine';

import { currentOrder, isCurrentOrder } from '../materialModule';
import { requestAction, useUnfinishedRequest } from '../MaterialRequest/saveRequest';
import { IssueMaterial } from '../requests';
import { WaitPanel } from '../WaitPanel';
import { MaterialTable } from './MaterialTable';
import { useMaterials } from './useMaterials';

/** The materials of the open work order: pick them, request them, and have them issued. */
export function Newmaterial() {
  // The function is passed, not called, so React runs it once on mount. The screen keeps this
  // order even if another one becomes current, which is what the check after issuing relies on.
  const [order] = useState(currentOrder);
  const materials = useMaterials(order);
  const { picked, items, rows, failure } = materials;
  // An empty string means that no request is known, and keeps Material Issue disabled.
  const { MaterialrequestedID: requestId } = useFields('MaterialrequestedID');
  const unfinished = useUnfinishedRequest(order);
  // Only the busy state is taken: the request is started elsewhere under the same action name, and
  // this screen blocks picking and adding while it runs.
  const [isRequesting] = useBusy(requestAction(order));
  // The order's name is part of the action name, so issuing for one work order doesn't show as
  // busy on another.
  const [isIssuing, run] = useBusy(`material issue ${order.name}`);

  const issue = () =>
    run(async () => {
      const answer = await IssueMaterial(requestId);
      // No answer and a refusal are told apart. Both return before the store is touched, so the
      // user can try again.
      if (answer.outcome === 'none') return void alert('Material Issue', 'Network request failed.');
      if (!answer.ok) return showToast('Something error');
      // The answer may come after the user has moved to another work order, whose flag must stay
      // as it is. The flag is cleared before the approval check, so it also falls when the issue
      // is still pending.
      if (isCurrentOrder(order)) cdispatch({ type: 'materialissueenable', payload: false });
      // A 0 in the first row means that the call was accepted but the issue awaits approval, so
      // the success message must not follow.
      if (sameId(answer.rows[0]?.MaterialIssueEnable, 0)) {
        return void alert('Approval Pending', 'Your request to issue the material for the work order is still in the approval stage.');
      }
      void alert('Material Issue', 'Material Issue Submitted Successfully.');
    });

  // The notice needs an unfinished request, items to complete it with, and no request running;
  // during a run the busy button says enough.
  const actions = (
    <>
      {unfinished && items.length > 0 && !isRequesting && (
        <NoticeBand text="The request is not finished. Tap Material Request to complete it." />
      )}
      <ActionBar>
        <Button
          title="Material Request"
          busy={isRequesting}
          disabled={items.length === 0}
          onPress={() => openRoute('MaterialRequest', { SelectedMat: items })}
        />
        <Button title="Material Issue" busy={isIssuing} disabled={requestId === ''} onPress={issue} />
      </ActionBar>
    </>
  );

  // This covers the full-screen loader alone and leaves out the footer, so nothing can be
  // requested or issued yet. The loader may end before the first answer; from then on `isAnswered`
  // chooses between the dots and the empty picture below.
  if (materials.loading) {
    return (
      <Screen title="Add material" onBack={materials.leave}>
        <WaitPanel />
      </Screen>
    );
  }
  // In the lower card rows come before a failure, so materials added on the phone stay visible
  // when the load failed. The retry appears just when there is nothing else to show. The quantity
  // can still be typed during a request, but Add is disabled, so the items being sent don't grow.
  return (
    <Screen title="Add material" onBack={materials.leave} footer={actions}>
      <Card apart>
        <RefusableArea framed name="material" value={picked}>
          <PickField
            label=""
            value=""
            placeholder="Select Materials"
            icon={{ font: 'awesome', name: 'search-plus' }}
            disabled={materials.isLocked || isRequesting}
            onPress={() => openRoute('Materiallist')}
          />
        </RefusableArea>
        <View>
          <Gridview title="Material Code" specvalue={picked?.MaterialCode} />
          <Gridview title="Material Name" specvalue={picked?.MaterialName} lines={3} />
        </View>
        <View style={styles.quantity}>
          <View style={styles.half}>
            <Mytextinput
              name="quantity"
              title="Quantity"
              keyboardType="numeric"
              value={materials.quantity}
              onChangeText={materials.setQuantity}
              editable={!materials.isLocked}
            />
          </View>
          <View style={styles.available}>
            <ValueLine label="Avail Qty : " value={picked?.CurrentStock} />
          </View>
        </View>
        <Button title="Add" kind="second" disabled={materials.isLocked || isRequesting} onPress={materials.AddMaterialRow} />
      </Card>
      <Card apart>
        <AppText kind="label">Material required for this maintenance task :</AppText>
        {rows.length > 0 ? (
          <MaterialTable rows={rows} onDelete={(row) => void materials.RemoveMaterialRow(row)} />
        ) : failure ? (
          <LoadFailure message={failure} onRetry={materials.retry} />
        ) : (
          <View style={styles.empty}>{materials.isAnswered ? <Picture name="no-data" size={96} label="No materials" /> : <Dots />}</View>
        )}
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({
  quantity: { flexDirection: 'row', alignItems: 'flex-start', gap: space.cards },
  half: { flex: 1 },
  // As high as the field without its error.
  available: { flex: 1, minHeight: moderatescale(56), justifyContent: 'center' },
  empty: { alignItems: 'center' },
});
