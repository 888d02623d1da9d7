import { useState } from 'react';

import { cleanText } from '@/shell/service/cleanText';

import type { DialogTexts, StandbyDialogProps } from './StandbyDialog';

type Options = {
  texts: DialogTexts;
  max: number;
  /** Whether the remarks survive Cancel. After a failure they are always kept. */
  keepsRemarks: boolean;
  onCancel?(): void;
  /** Sends the cleaned remarks and says whether that succeeded. The dialog closes either way. */
  send(remarks: string, setPercent: (percent: number) => void): Promise<boolean>;
};

/** The state of a `StandbyDialog`. `dialog` holds its props while it is open. */
export function useRemarksDialog({ texts, max, keepsRemarks, onCancel, send }: Options) {
  const [isOpen, setOpen] = useState(false);
  const [remarks, setRemarks] = useState('');
  const [percent, setPercent] = useState<number>();

  const close = (kept: string) => {
    setRemarks(kept);
    setPercent(undefined);
    setOpen(false);
  };

  const props: StandbyDialogProps = {
    texts,
    max,
    initialRemarks: remarks,
    percent,
    onCancel: (typed) => {
      close(keepsRemarks ? typed : '');
      onCancel?.();
    },
    onOk: async (typed) => {
      setPercent(0);
      const sent = await send(cleanText(typed), setPercent);
      close(sent ? '' : typed);
    },
  };

  return { open: () => setOpen(true), dialog: isOpen ? props : undefined };
}
