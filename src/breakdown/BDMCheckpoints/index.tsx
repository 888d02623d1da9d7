/*
 * Lists the check points of the selected complaint and lets the user answer them singly, all at
 * once or through a details dialog. Answers from the list change the checklist state through
 * dispatch and are sent together by "Save". The dialog sends its details itself and then updates
 * the same state, so the list and a later "Save" include them. Neither way of saving holds up the
 * page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useUnsent } from '@/shell/hooks/useUnsent';
import { openRoute } from '@/shell/navigation';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';
import type { ChecklistAction } from '@/steps/checklist/checklistReducer';
import { CheckpointList } from '@/steps/checklist/CheckpointList';
import { CheckpointRow } from '@/steps/checklist/CheckpointRow';
import { withSavedDetails, type Line } from '@/steps/checklist/line';
import { SetAllField } from '@/steps/checklist/SetAllField';
import { useStatusOptions } from '@/steps/checklist/useStatusOptions';

import { DetailsDialog, type DetailsEntry } from './DetailsDialog';
import { loadStatuses } from './requests';
import { saveDetails, saveList } from './saves';
import { alertNoChecklist, useCheckpoints } from './useCheckpoints';

/** The check points of a breakdown's analysis. Done and Not Done reach the service with "Save"; the dialog saves at once. */
export function BDMCheckpoints() {
  const { complaintId, checklist, dispatch, load } = useCheckpoints();
  const statuses = useStatusOptions({
    request: () => loadStatuses(complaintId),
    idColumn: 'CCMCheckStatusIDPK',
    nameColumn: 'CCMCheckStatusName',
    onEmpty: alertNoChecklist,
  });
  // Holds the id rather than the line, so an open dialog gets the current line after each change
  // of the checklist. If a reload drops that id, no line is found and the dialog disappears.
  const [openId, setOpenId] = useState<string>();
  const { lines } = checklist;
  const openLine = lines.find(({ id }) => id === openId);

  // Turns true with the first answer and stays so until the page is left, which "Save" does.
  const [isAnswered, setIsAnswered] = useState(false);
  useUnsent(isAnswered);
  // List answers go through here instead of straight to dispatch; otherwise they would not count
  // as unsent work.
  const answer = (action: ChecklistAction) => {
    setIsAnswered(true);
    dispatch(action);
  };

  const openDialog = (id: string) => {
    setOpenId(id);
    statuses.load();
  };

  // The details are merged into the line here because dispatch does not change the line already in
  // hand. Passing the plain line would send the values from before the dialog. The save is not
  // awaited, so the list is updated whether or not the request succeeds.
  const ApplyCheckpointStatus = (line: Line, entry: DetailsEntry) => {
    void saveDetails(complaintId, withSavedDetails(line, entry.details, checklist.columns), entry);
    dispatch({ type: 'detailsSaved', id: line.id, details: entry.details });
  };

  const save = () => {
    // An empty checklist sends nothing, yet the button still leads back. With lines present the
    // page changes without waiting for the save, whose failure therefore cannot be handled here.
    if (lines.length > 0) void saveList(lines);
    openRoute('BdmAnalysis');
  };

  return (
    <Screen title="CheckPoints" scrolls={false} footer={<Footer title="Save" nextBtn={save} />}>
      <CheckpointList
        checklist={checklist}
        load={load}
        header={
          <Card>
            <View style={styles.total}>
              <AppText kind="strong">{`Total : ${load.failure ? '' : lines.length}`}</AppText>
              <View style={styles.setAll}>
                <SetAllField disabled={lines.length === 0} onChoose={(status) => answer({ type: 'allAnswered', status })} />
              </View>
            </View>
          </Card>
        }
        renderLine={(line) => (
          <CheckpointRow line={line} onAnswer={(id, status) => answer({ type: 'answered', id, status })} onMore={openDialog} />
        )}
      />
      {openLine && (
        <DetailsDialog
          key={openLine.id}
          complaintId={complaintId}
          line={openLine}
          statuses={statuses}
          onSave={(entry) => ApplyCheckpointStatus(openLine, entry)}
          onClose={() => setOpenId(undefined)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.card },
  setAll: { width: '60%' },
});
