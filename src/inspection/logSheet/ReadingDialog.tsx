/*
 * Edits one parameter at a time, straight in the store. Each keystroke goes into the parameter's
 * row, and the changed row comes back through the props as the input's value, so there is no draft
 * and nothing to confirm: Close just hides the panel. The parent owns the position, and Back and
 * Next ask it to move.
 */
import { StyleSheet, View } from 'react-native';

import { readingKeyboard } from '@/platform/readingKeyboard';
import { cdispatch } from '@/shell/store';
import type { MeterParameterRow } from '@/shell/store/rows/inspection';
import { radius, space, tint } from '@/shell/theme/look';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Panel } from '@/shell/widgets/Panel';
import { TextButton } from '@/shell/widgets/TextButton';
import { Title } from '@/shell/widgets/Title';
import { ValueLine } from '@/shell/widgets/ValueLine';

import { changeParameter, levelNames } from './parameters';

type Props = { parameters: readonly MeterParameterRow[]; position: number; onMove(position: number): void; onClose(): void };

/** One parameter with its range and its inputs. Back and Next step through all of them, and the keyboard stays open. */
export function ReadingDialog({ parameters, position, onMove, onClose }: Props) {
  const parameter = parameters[position];
  // The list can shrink or be emptied while the dialog is open, for instance by a reset. Nothing
  // is drawn then, instead of failing on a missing row.
  if (!parameter) return null;

  // The row is what the input shows and what the table colours its button by. The second write
  // keeps the separate field for the current reading in step. The text is stored as typed, without
  // turning it into a number.
  const typeReading = (text: string) => {
    changeParameter(position, { ClusterColumnNo: text });
    cdispatch({ type: 'InspectionLSCurrentReading', payload: text });
  };
  // Works like the reading, with RptColumnNo as the row's place for the remark.
  const typeRemark = (text: string) => {
    changeParameter(position, { RptColumnNo: text });
    cdispatch({ type: 'InspectionLSRemark', payload: text });
  };

  // The ends are guarded by the disabled buttons: with eight parameters, Back is off at 0 and Next
  // at 7. Stepping from 5 to 6 also reaches a parameter that has no name and hence no row in the
  // table.
  return (
    <Panel label="Parameter Details">
      <View style={styles.heading}>
        <Title>Parameter Details :</Title>
        <TextButton text="Close" onPress={onClose} />
      </View>
      <View>
        {levelNames(parameter).map((name, level) => (
          <ValueLine key={level} label={`Parameter ${level + 1} : `} value={name} />
        ))}
      </View>
      <View style={styles.figures}>
        <ButtonRow>
          <ValueLine label="Range From : " value={parameter.DSMRangeFrom} />
          <ValueLine label="Range To : " value={parameter.DSMRangeTo} />
        </ButtonRow>
        <ValueLine label="Reading : " value={parameter.Readings} />
        <ValueLine label="Last Reading : " value={parameter.LastReading} />
      </View>
      <Mytextinput
        title="Current Reading"
        value={parameter.ClusterColumnNo}
        onChangeText={typeReading}
        keyboardType={readingKeyboard}
        maxLength={250}
      />
      <Mytextinput title="Remarks" value={parameter.RptColumnNo} onChangeText={typeRemark} maxLength={250} />
      <ButtonRow>
        <Button title="Back" kind="neutral" disabled={position === 0} onPress={() => onMove(position - 1)} />
        <Button title="Next" disabled={position === parameters.length - 1} onPress={() => onMove(position + 1)} />
      </ButtonRow>
    </Panel>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  figures: { padding: space.part, borderRadius: radius.cell, backgroundColor: tint.blue },
});
