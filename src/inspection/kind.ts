import type { EntriesCheck, Work } from '@/capture/currentWork/work';
import type { SignatureSlot } from '@/capture/signature/signatureSlots';
import type { ScannerParams } from '@/shell/navigation/routes';
import type { Field } from '@/shell/store/reducer';
import type { PictureName } from '@/shell/widgets/Picture';

import type { InspectionPhotos } from './photos';

type Route<Page extends string> = `${'LogSheet' | 'OperationStatus'}${Page}`;
type ListField<Status extends string> = `${'LogSheet' | 'OperationalStatus'}${Status}WOList`;

/** Who saves a record, and when. */
export type Author = { user: string | null; time: string };

/** Everything in which the two kinds of inspection differ, apart from their readings pages. */
export type InspectionKind = {
  /** Starts the title of every page. */
  name: string;
  picture: PictureName;
  countQuery: string;
  listQuery: string;
  scanPurpose: ScannerParams['scanners'];
  routes: {
    list: Route<'LogList'>;
    arrival: Route<'Details'>;
    readings: Route<'ParameterDetails'>;
    completion: Route<'OccupantDetails'>;
    upload: Route<'Upload'>;
    sampleDetails: Route<'WODetails'>;
  };
  fields: {
    selected: 'SelectedIMLSComplaint' | 'SelectedIMOSComplaint';
    all: ListField<'ALL'>;
    open: ListField<'OPEN'>;
    closed: ListField<'CLOSED'>;
    remark: `Inspection${'LS' | 'OS'}TechRemark`;
    signature: `Inspection${'LS' | 'OS'}TechSign`;
    signed: `Inspection${'LS' | 'OS'}TechSignDrag`;
  };
  photos: InspectionPhotos;
  signature: { slot: SignatureSlot; code: string };
  /** The technician's remark as the service will get it. */
  sentRemark(typed: string): string;
  onArrival?(work: Work): void;
  onCompletion?(): void;
  /** Entries that only the upload sends. The header's back button on the arrival page asks before it resets them. */
  unsentEntries: readonly Field[];
  /** Reset together with them. Nothing is lost by that. */
  discarded: readonly Field[];
  /** Entries that are more than a field's value, and are discarded with the others. */
  readings?: { hasAny(): boolean; areUnsent: EntriesCheck; discard(work: Work): void };
};
