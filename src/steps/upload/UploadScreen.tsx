import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { showToast } from '@/shell/dialogs';
import { goBack } from '@/shell/navigation';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';

import { UploadSummary, type SummaryGroup } from './UploadSummary';

type Props = {
  title: string;
  /** Short texts above the summary, such as the duration. The last one is right-aligned. */
  captions?: readonly string[];
  groups: readonly SummaryGroup[];
  busy: boolean;
  onUpload(): void;
  onBack?(): void;
  onBackKey?(): void;
  /** Keeps the back arrow working while it uploads. */
  canLeave?: boolean;
  /** The approver sheet. */
  children?: ReactNode;
};

/** The last page of a work order. While it uploads, the groups are locked, and usually the back arrow; the back key still works. */
export function UploadScreen({
  title,
  captions = [],
  groups,
  busy,
  onUpload,
  onBack = goBack,
  onBackKey = onBack,
  canLeave = false,
  children,
}: Props) {
  const warnAnd = (leave: () => void) => () => {
    if (busy) showToast('The upload is still running. Changes you make now are not part of it.', 6000);
    leave();
  };
  return (
    <Screen
      title={title}
      onBack={busy && !canLeave ? () => {} : warnAnd(onBack)}
      onBackKey={warnAnd(onBackKey)}
      footer={<Footer title="Upload" busy={busy} nextBtn={onUpload} />}
    >
      {captions.length > 0 && (
        <View style={[styles.captions, captions.length > 1 && styles.apart]}>
          {captions.map((caption) => (
            <AppText key={caption} kind="tile">
              {caption}
            </AppText>
          ))}
        </View>
      )}
      <UploadSummary groups={groups} disabled={busy} />
      {children}
    </Screen>
  );
}

const styles = StyleSheet.create({
  captions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: space.card,
    marginHorizontal: margin,
    paddingHorizontal: space.card,
  },
  apart: { justifyContent: 'space-between' },
});
