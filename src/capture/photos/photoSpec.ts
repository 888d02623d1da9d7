import type { Answer } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { Id, MediaListRow, NewPhoto } from '@/shell/store/records';
import type { Field } from '@/shell/store/reducer';

import type { Medium, Removal } from '../media/mediaStore';
import type { SignatureSlot } from '../signature/signatureSlots';

export type Source = 'camera' | 'library';

/** A store field that can hold photos. */
export type PhotoField = { [Name in Field]: readonly NewPhoto[] extends State[Name] ? Name : never }[Field];

export type Notice = { toast: string } | { alert: string };

export type PhotoList = {
  field: PhotoField;
  /** The image code of this list's photos; some lists have one code per source. */
  code: string | Record<Source, string>;
  /** File name prefix. */
  prefix: string;
  /** Appends the photo's running number to the prefix. */
  numbered?: boolean;
  /** The strip's heading, followed by the count. */
  text(count: number): string;
  /** Unlimited by default. */
  limit?: number;
  /** Shows only the first stored photo, even if the service lists more. */
  firstOnly?: boolean;
  /** The message when the list is full: on the tap, or after a pick from a source. Default: "maximum … images allowed". */
  full?: Partial<Record<'tap' | Source, Notice>>;
  /** The viewer's title. */
  title: string;
  /** The confirmation before a photo is removed. */
  removeTitle?: string;
  removeText?: string;
  chooser?: { title: string } & Record<Source, string>;
  /** The chooser lists the gallery first. */
  libraryFirst?: boolean;
  /** Android requests the camera permission only when the camera is chosen, not before the chooser opens. */
  asksForCameraOnUse?: boolean;
  /** Photos from these sources are compressed less. */
  detailed?: readonly Source[];
  /** Stores photos as taken: full size, no time stamp. */
  original?: boolean;
  /** Copies camera photos to the phone's album. */
  toAlbum?: boolean;
  /** The chooser offers both sources, whatever the work order allows. */
  bothSources?: boolean;
  /** Opens the camera directly, without the chooser. */
  cameraOnly?: boolean;
};

/** The media of one kind of owner record on one screen. */
export type PhotoSpec<Name extends string = string> = {
  form: number;
  lists: Record<Name, PhotoList>;
  /** The picker's JPEG quality. */
  quality?: number;
  /** New photos stay in their store field until the screen saves them with `saveKept`. */
  kept?: boolean;
  /** Delays the save of a new photo until this resolves. Until then it can be removed without any request. */
  holdUntil?(): Promise<void>;
  /** Called when a photo of this owner has been saved or listed, also after its screen has closed. */
  onStored?(owner: Id): void;
  /** Called when the user has confirmed the removal of a stored photo, before the service answers. */
  onRemove?(): void;
  /** The owner belongs to no work order, so a failed save stays out of the current work order's retry queue. */
  standalone?: boolean;
  /** A list response without rows empties the fields. By default it is ignored. */
  emptyAnswerClears?: boolean;
  /** Replaces the default requests, for an owner with its own. */
  service?: {
    save(medium: Medium): Promise<Answer<{ IDPK: Id }>>;
    list(owner: Id): Promise<Answer<MediaListRow>>;
    remove(row: MediaListRow): Promise<Answer<unknown>>;
  };
  /** The signature slots to fill from the owner's media, by image code. */
  signatures?: Readonly<Record<string, SignatureSlot>>;
  /** The flag that says whether the owner has a video. */
  video?: 'GetAnaVideo' | 'GetEXecuVideo' | 'GetPPMVideo';
  /** The field that holds the owner's audio notes. */
  audio?: 'GetAudio' | 'GetEXecuAudio';
  removal?: Removal;
};
