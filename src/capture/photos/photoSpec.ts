import type { State } from '@/shell/store/initialState';
import type { NewPhoto } from '@/shell/store/records';
import type { Field } from '@/shell/store/reducer';

import type { Medium, Removal } from '../media/mediaStore';
import type { SignatureSlot } from '../signature/signatureSlots';

export type Source = 'camera' | 'library';

/** A field of the store that can hold photos. */
export type PhotoField = { [Name in Field]: readonly NewPhoto[] extends State[Name] ? Name : never }[Field];

type Told = { toast: string } | { alert: string };

/** One photo list: in this, and in nothing else, the photo lists of the modules differ. */
export type PhotoList = {
  field: PhotoField;
  /** Marks the pictures of this list among the owner's media; in some lists it tells where a picture came from. */
  code: string | Record<Source, string>;
  /** How its file names begin. */
  prefix: string;
  /** The number of the picture follows, as in the photos of a ticket. */
  numbered?: boolean;
  /** The text of the strip: what is to be photographed, then the count. */
  text(count: number): string;
  /** Without one, as many as the user takes. */
  limit?: number;
  /** What a user is told when the list is full: on the tap, or for a picture of a source. Else "maximum … images allowed". */
  full?: Partial<Record<'tap' | Source, Told>>;
  /** Heads the viewer. */
  title: string;
  /** The question before a picture is removed. */
  removeTitle?: string;
  removeText?: string;
  /** The texts of the source chooser. */
  chooser?: { title: string } & Record<Source, string>;
  /** Pictures of these sources keep more of their detail. */
  detailed?: readonly Source[];
  /** Copies what the camera takes into the phone's album. */
  toAlbum?: boolean;
  /** The chooser offers both sources, whatever the work order allows. */
  bothSources?: boolean;
};

/** The media of one kind of owner on one screen. */
export type PhotoSpec<Name extends string = string> = {
  form: number;
  lists: Record<Name, PhotoList>;
  /** The picker's own quality. */
  quality?: number;
  /** New photos stay on the phone, in their field, until the screen saves them with `saveKept`. */
  kept?: {
    /** All in one request instead of one each. */
    together?: boolean;
    /** Goes to the incident and asset registers, which name their columns. */
    registry?: boolean;
    values?: Pick<Medium, 'path' | 'unnamed'>;
  };
  /** The signatures that come with the owner's media, by picture code. */
  signatures?: Readonly<Record<string, SignatureSlot>>;
  /** Says whether the owner has a video. */
  video?: 'GetAnaVideo' | 'GetEXecuVideo' | 'GetPPMVideo';
  /** Holds the owner's audio note. */
  audio?: 'GetAudio' | 'GetEXecuAudio';
  removal?: Removal;
};
