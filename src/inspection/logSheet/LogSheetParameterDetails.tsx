/*
 * Shows the meter parameters of the current log sheet and takes their readings. The rows live in
 * the store: the arrival page starts their load, this page follows its progress and can repeat it,
 * and the dialog writes into them. The page itself remembers just which parameter is being edited.
 * Leaving by Next starts the save and opens the completion page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { failureText } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { cdispatch, useFields } from '@/shell/store';
import { resetFields } from '@/shell/store/resetFields';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Card } from '@/shell/widgets/Card';
import { Dots } from '@/shell/widgets/Dots';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Screen } from '@/shell/widgets/Screen';

import { AssetStatusSwitch } from '../AssetStatusSwitch';
import { useInspection } from '../useInspection';
import { logSheet } from './logSheet';
import { LoadMeterParameters, SaveParameterReadings, useParameterLoad } from './parameters';
import { ParameterTable } from './ParameterTable';
import { ReadingDialog } from './ReadingDialog';

/** The readings of a log sheet: the asset's status, and a value and a remark for each meter parameter. */
export function LogSheetParameterDetails() {
  const { row, work, title } = useInspection(logSheet);
  const { InspectionLSParameterDetails: parameters } = useFields('InspectionLSParameterDetails');
  const { running, failure } = useParameterLoad();
  // Index into the full parameter list, nameless rows included. Undefined means that the dialog is
  // closed, so 0 must not be treated as closed.
  const [position, setPosition] = useState<number>();

  const select = (index: number) => {
    setPosition(index);
    cdispatch({ type: 'InspectionLSSelectedParameterDetails', payload: parameters[index] ?? [] });
  };
  const edit = (index: number) => {
    // Empties the two store fields that mirror the dialog's inputs. No reading is lost by this, as
    // the inputs show the values of the parameter's row.
    resetFields(['InspectionLSCurrentReading', 'InspectionLSRemark']);
    select(index);
  };
  const next = () => {
    // Not awaited, so a slow or dead connection doesn't hold up the technician. Readings that
    // could not be sent stay queued until the upload.
    void SaveParameterReadings(work, row);
    openRoute(logSheet.routes.completion);
  };

  // Loader, failure and retry appear only while there are no rows. Once rows exist, this page
  // offers no reload that could replace typed readings.
  const isEmpty = parameters.length === 0;
  const load = () => LoadMeterParameters(work);
  return (
    <Screen title={title} onRefresh={isEmpty && failure ? load : undefined} footer={<BackNextBar onBack={goBack} onNext={next} />}>
      <AssetStatusSwitch label="Status List : (Ok / Not Ok)" field="SwitchLSCheckStatus" />
      <Card apart>
        <AppText kind="label">{'Parameter List : '}</AppText>
        <ParameterTable parameters={parameters} onEdit={edit} />
        {isEmpty && running && (
          <View style={styles.loader}>
            <Dots />
          </View>
        )}
        {isEmpty && failure && <LoadFailure message={failureText(failure)} onRetry={() => void load()} />}
      </Card>
      {position !== undefined && (
        <ReadingDialog parameters={parameters} position={position} onMove={select} onClose={() => setPosition(undefined)} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ loader: { padding: space.dialog } });
