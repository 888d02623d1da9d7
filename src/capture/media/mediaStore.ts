import { readStored } from '@/platform/storage';
import { commonSelect, formSelect, positional, post, type Answer, type SelectPath } from '@/shell/service';
import type { Id, MediaListRow } from '@/shell/store/records';

type Slot = Id | null;

/** One picture, signature, video or audio note for the tenant's media store. */
export type Medium = {
  kind: 'image' | 'sign' | 'video' | 'audio';
  /** Says to which of the owner's lists it belongs; null for videos and audio notes. */
  code: string | null;
  name: string;
  /** The content as a data address; empty for a video, which is uploaded by itself. */
  source: string;
  /** The address of an uploaded video; null for the pictures of a ticket. */
  path?: string | null;
  /** Slot p10, which has no name: 0 for the pictures of a ticket. */
  unnamed?: Slot;
  /** Overrides the kind's `TransTypeID`. */
  typeId?: Slot;
  /** The first picture of a request is the owner's own. */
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

/** The 22 values of a media record, in their order. */
function valuesOf(medium: Medium, user: string | null): Slot[] {
  const { kind, code, name, source, path = '', unnamed = kinds[kind].unnamed, first = false, owner, form, time } = medium;
  const type = name.split('.').pop() ?? '';
  return [
    ['0', code, name, '', '', source, path, type, kind, unnamed],
    [first ? 1 : 0, '', '', owner, form, medium.typeId ?? kinds[kind].type, '1', ''],
    [user, time, user, time],
  ].flat();
}

/** Stores media. The answer's first row carries the new record's id as `IDPK`. */
export async function saveMedia(...media: Medium[]): Promise<Answer<{ IDPK: Id }>> {
  const user = await readStored('UserID');
  return post('FP10S1/', { data: media.map((medium) => positional(valuesOf(medium, user))) }, { pictures: true });
}

/** Stores media of the incident and asset registers, which name the columns instead of numbering them. */
export async function saveRegistryMedia(...media: Medium[]): Promise<Answer<{ IDPK: Id }>> {
  const user = await readStored('UserID');
  const named = (values: Slot[]) =>
    Object.fromEntries(values.flatMap((value, index) => (columns[index] === undefined ? [] : [[columns[index], value]])));
  return post('AdminImageRegistry_Save/', { data: media.map((medium) => named(valuesOf(medium, user))) }, { pictures: true });
}

/** Records that are being removed, and when those that are gone were: a list asked for before that still has them. */
const removed = new Map<string, number>();

const pageSize = 30;

/** The records of an owner. Three full photo lists and a signature are more than one page, so a full page is followed by the second. */
export async function listMedia(owner: Id, form: number): Promise<Answer<MediaListRow>> {
  const asked = performance.now();
  const loadPage = (page: number) =>
    formSelect<MediaListRow>(10, 'AdminImageID', { p14: owner, p15: form }, { page, size: pageSize, keys: { group: null, user: null } });
  const answer = await loadPage(1);
  const second = answer.rows.length === pageSize ? await loadPage(2) : undefined;
  // An incomplete list must not pass for the whole one. A refusal may only mean that there is no second page.
  if (second?.outcome === 'none') return second;
  const rows = [...answer.rows, ...(second?.rows ?? [])];
  return { ...answer, rows: rows.filter(({ AdminImageIDPK: id }) => (removed.get(String(id)) ?? 0) < asked) };
}

export type Removal = {
  path?: SelectPath;
  kind?: string;
  /** Sends the stored user group and user along, as the washroom jobs do. */
  withKeys?: boolean;
};

/** Removes a stored record. */
export async function deleteMedia(id: Id, { path, kind = 'CCMIMAGEDELETE', withKeys = false }: Removal = {}): Promise<Answer<unknown>> {
  removed.set(String(id), Infinity);
  const answer = await commonSelect(kind, { p1: id }, { path, keys: withKeys ? undefined : { group: null, user: null } });
  if (answer.ok) removed.set(String(id), performance.now());
  else removed.delete(String(id));
  return answer;
}
