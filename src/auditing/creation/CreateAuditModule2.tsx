import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { useLoad } from '@/shell/hooks/useLoad';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import type { AuditCheckPointRow } from '@/shell/store/rows/auditing';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Dots } from '@/shell/widgets/Dots';
import { Footer } from '@/shell/widgets/Footer';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { ScreenFrame } from '@/shell/widgets/Screen';
import { ScrollPage } from '@/shell/widgets/ScrollPage';

import { FAHeader } from '../bars/FAHeader';
import { AddButton } from './AddButton';
import { AddCheckPointsSheet } from './AddCheckPointsSheet';
import { CheckPointLine } from './CheckPointLine';
import { checkPointKey, merged } from './checkPoints';
import { CreatedDialog } from './CreatedDialog';
import { unfinishedCreation } from './creationSteps';
import { currentDraft } from './draft';
import { loadDefaultCheckPoints } from './requests';
import { useCreateAudit } from './useCreateAudit';

const showCheckPoints = (payload: readonly AuditCheckPointRow[]) => cdispatch({ type: 'displayCheckPoints', payload });

/** The last page of a new audit: its check points, then the save and the generation of its work order. */
export function CreateAuditModule2() {
  const { displayCheckPoints } = useFields('displayCheckPoints');
  const [draft] = useState(currentDraft);
  const [isAdding, setIsAdding] = useState(false);
  const defaults = useLoad<AuditCheckPointRow>();
  const { create, busy, isCreated } = useCreateAudit(draft);
  const isMounted = useIsMounted();
  // No retry while the audit is being created, because it would be stored without what that loads.
  const failure = busy ? undefined : defaults.failure;

  const loadDefaults = async () => {
    const answer = await defaults.load(loadDefaultCheckPoints(draft));
    if (answer.ok && isMounted()) showCheckPoints(merged(answer.rows, getState().displayCheckPoints));
  };
  useWatch([], () => {
    // What an earlier visit left in the store may belong to another category.
    showCheckPoints(unfinishedCreation(draft)?.savedCheckPoints ?? []);
    return loadDefaults();
  });

  return (
    <ScreenFrame
      scrolls={false}
      header={<FAHeader leftIcon="chevron-left" title="Create a New Audit" leftBtnClick={() => openRoute('CreateAuditModule1')} />}
      footer={<Footer title="Create Audit" busy={busy || defaults.loading} nextBtn={() => void create()} />}
    >
      <View style={styles.heading}>
        <AppText kind="title" role="heading">
          Check Points
        </AppText>
        <AddButton disabled={busy} onPress={() => setIsAdding(true)} />
      </View>
      <ScrollPage onRefresh={failure ? loadDefaults : undefined}>
        <Card>
          <View style={styles.rows}>
            {defaults.loading && <Dots />}
            {failure && <LoadFailure message={failure} onRetry={() => void loadDefaults()} />}
            {displayCheckPoints.map((row, index) => (
              <CheckPointLine key={`${checkPointKey(row)} ${index}`} text={`${row.RMCheckPointName ?? ''}.`} isFirst={index === 0} />
            ))}
          </View>
        </Card>
      </ScrollPage>
      {isAdding && <AddCheckPointsSheet onClose={() => setIsAdding(false)} />}
      {isCreated && <CreatedDialog />}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: margin,
    marginTop: space.card,
    paddingLeft: space.card,
  },
  rows: { minHeight: space.dialog * 3, justifyContent: 'center', marginVertical: -space.part },
});
