import { positional, type Slots } from '@/shell/service';
import type { Id, MediaListRow } from '@/shell/store/records';

type Slot = Id | null;

/** A photo, signature, video or audio note for the tenant's media store. */
export type Medium = {
  kind: 'image' | 'sign' | 'video' | 'audio';
  /** Says which of the owner's lists it belongs to; null for videos and audio notes. */
  code: string | null;
  name: string;
  /** The file type; by default the extension of the name. */
  type?: string;
  /** The content as a data URL; empty for a video, whose file is uploaded separately. */
  source: string;
  /** The URL of an uploaded video; null for ticket photos. */
  path?: string | null;
  /** Slot p10, which has no column name: 0 for ticket photos. */
  unnamed?: Slot;
  /** Overrides the kind's `TransTypeID`. */
  typeId?: Slot;
  /** Sent as `IsDefault`: true for the first photo of a request. */
  first?: boolean;
  owner: Id;
  form: number;
  time: string;
};

const kinds = {
  image: { type: '1', unnamed: null },
  sign: { type: '3', unnamed: null },
  video: { type: '0', unnamed: '' },
  audio: { type: '0', unnamed: '' },
};

const columns = [
  'AdminImageIDPK_int',
  'ImageCode_varchar',
  'ImageName_varchar',
  'ImgActualSize_varchar',
  'ImgCompressSize_varchar',
  'ImageSource_image',
  'ImgPath_varchar',
  'ImgType_varchar',
  'TransType_varchar',
  undefined,
  'IsDefault_bit',
  'IsDraft_bit',
  'Remarks_varchar',
  'TransID_int',
  'ModFormID_int',
  'TransTypeID_int',
  'IsActive_bit',
  'DeleStat_bit',
  'CreatedUserID_int',
  'CreatedTtm_datetime',
  'UpdatedUserID_int',
  'UpdatedTtm_datetime',
];

/** Work order numbers can contain slashes, which would turn a file name into a path. */
export const withoutSlashes = (text: string): string => text.replace(/[\\/]/g, '-');

const fileType = ({ type, name }: Medium) => type ?? name.split('.').pop() ?? '';

/** The 22 values of a media record, in order. */
function valuesOf(medium: Medium, user: string | null): Slot[] {
  const { kind, code, name, source, path = '', unnamed = kinds[kind].unnamed, typeId = kinds[kind].type, owner, form, time } = medium;
  return [
    ['0', code, name, '', '', source, path, fileType(medium), kind, unnamed],
    [medium.first ? 1 : 0, '', '', owner, form, typeId, '1', ''],
    [user, time, user, time],
  ].flat();
}

export const positionalRecord = (medium: Medium, user: string | null): Slots => positional(valuesOf(medium, user));

/** The same record with column names, as the incident and asset registers take it. */
export function namedRecord(medium: Medium, user: string | null): Slots {
  const hasType = medium.type !== undefined || /\.[^.]+$/.test(medium.name);
  const isSent = (column: string | undefined) => column !== undefined && (hasType || column !== 'ImgType_varchar');
  return Object.fromEntries(valuesOf(medium, user).flatMap((value, index) => (isSent(columns[index]) ? [[columns[index], value]] : [])));
}

/** The list row of a saved medium. */
export const rowOf = (medium: Medium, id: Id): MediaListRow => ({
  AdminImageIDPK: id,
  ImageCode: medium.code,
  ImageName: medium.name,
  ImgPath: medium.path || medium.source,
  ImgType: fileType(medium),
  TransType: medium.kind,
  TransID: medium.owner,
});
