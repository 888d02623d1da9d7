/*
 * Keeps media in memory for each organisation and saves, lists, serves and removes them. Two save
 * paths with different record formats turn their input into the same column names and pass it to
 * one function, which checks and stores it. The listing puts sample pictures before the stored
 * media and points to the path that serves the decoded content. Removal also remembers the id, so
 * that other code can ask whether a picture is gone.
 */
import { rows, saved, refused } from '../answers';
import { BadRequest, Page, type Call, type Module, type Query, type Slot, type Slots } from '../module';
import { perOrganisation, type Organisation } from '../organisation';
import { sampleMediaRows } from './samples/sampleMedia';

/** A stored picture, signature, video or audio note. */
type Medium = {
  id: number;
  code: Slot;
  name: string;
  /** A data URL, or the URL of an uploaded video. */
  content: string;
  type: string;
  kind: string;
  /**
   * Text, while the form is a number. The listing converts its slots to match, because it compares
   * strictly.
   */
  owner: string;
  form: number;
  createdAt: string;
};

/**
 * The first new medium gets 5201. The removed ids are kept as text, since a set treats 5201 and
 * "5201" as different.
 */
const stores = perOrganisation(() => ({ media: [] as Medium[], lastId: 5200, removedIds: new Set<string>() }));
/** Also knows of removed sample pictures, which are not in the store. */
export const wasRemoved = (organisation: Organisation, id: number): boolean => stores(organisation).removedIds.has(String(id));
/**
 * A removal replaces the array, so ask again instead of holding on to the result.
 */
export const mediaOf = (organisation: Organisation): readonly Medium[] => stores(organisation).media;

/** How the service behaves where services differ. Tests change it. */
export const mediaSettings = perOrganisation(() => ({ refusesEmptyList: false }));

/** The forms whose records can have media. */
const forms = [43, 290, 468, 470, 495, 522, 700, 701, 784, 828, 865, 889, 910, 914, 1020, 1022, 1449, 1908];

/**
 * The order is that of the slots of FP10S1/: p1 is the first column, p9 is TransType and p16 is
 * TransTypeID. Moving a name would store values under the wrong column. The other save path uses
 * the list only to recognise names.
 */
const columns = [
  'AdminImageIDPK',
  'ImageCode',
  'ImageName',
  'ImgActualSize',
  'ImgCompressSize',
  'ImageSource',
  'ImgPath',
  'ImgType',
  'TransType',
  'Unnamed',
  'IsDefault',
  'IsDraft',
  'Remarks',
  'TransID',
  'ModFormID',
  'TransTypeID',
  'IsActive',
  'DeleStat',
  'CreatedUserID',
  'CreatedTtm',
  'UpdatedUserID',
  'UpdatedTtm',
];

/**
 * Each pattern covers the whole ImageSource, not just its start. A video has to leave it empty,
 * because its URL comes in ImgPath.
 */
const starts: Record<string, RegExp> = {
  image: /^data:image\/png;base64,[\w+/]+=*$/,
  sign: /^data:image\/png;base64,[\w+/]+=*$/,
  video: /^$/,
  audio: /^data:audio\/mpeg;base64,[\w+/]+=*$/,
};

const transTypes: Record<string, string> = { image: '1', sign: '3', video: '0', audio: '0' };
/**
 * These have to be present as empty text; null or a missing column is refused.
 */
const alwaysEmpty = ['ImgActualSize', 'ImgCompressSize', 'IsDraft', 'Remarks', 'DeleStat'];

function keep({ organisation, person }: Call, record: Slots): number {
  const check = (right: boolean, column: string) => {
    // Shortened because the value may be a whole data URL.
    if (!right) throw new BadRequest(`Medium with ${column} ${String(record[column]).slice(0, 60)}`);
  };
  const source = String(record.ImageSource ?? '');
  const kind = String(record.TransType);
  check(kind in starts, 'TransType');
  check(starts[kind]?.test(source) ?? false, 'ImageSource');
  check(String(record.ImageName ?? '') !== '' && !/[\\/]/.test(String(record.ImageName)), 'ImageName');
  check(record.IsActive === '1', 'IsActive');
  for (const column of alwaysEmpty) check(record[column] === '', column);
  check(Number(record.TransID) > 0, 'TransID');
  check(forms.includes(Number(record.ModFormID)), 'ModFormID');
  // Takes the numbers 0 and 1 but not their text, unlike IsActive above.
  check([0, 1].includes(record.IsDefault as number), 'IsDefault');
  check(String(record.CreatedUserID) === String(person?.id) && record.UpdatedUserID === record.CreatedUserID, 'CreatedUserID');
  // Checks the shape only, with one or two digits for each part after the year.
  check(/^\d{4}-\d\d?-\d\d? \d\d?:\d\d?:\d\d?$/.test(String(record.CreatedTtm)) && record.UpdatedTtm === record.CreatedTtm, 'CreatedTtm');
  const store = stores(organisation);
  // Comes after all the checks, so a refused record uses up no id.
  const id = (store.lastId += 1);
  store.media.push({
    id,
    code: record.ImageCode,
    name: String(record.ImageName),
    content: source || String(record.ImgPath),
    type: String(record.ImgType ?? ''),
    kind,
    owner: String(record.TransID),
    form: Number(record.ModFormID),
    createdAt: String(record.CreatedTtm),
  });
  return id;
}

const drop = (organisation: Organisation, id: Slot) => {
  const store = stores(organisation);
  const left = store.media.filter((medium) => String(medium.id) !== String(id));
  // Tells whether the store held the medium. The id is remembered as removed either way, which is
  // how sample pictures, held elsewhere, are marked.
  const found = left.length < store.media.length;
  store.media = left;
  store.removedIds.add(String(id));
  return found;
};

const removal: Query = ({ p1, group, user }, { organisation, path }) => {
  if (!p1) throw new BadRequest('A medium is removed by its id');
  // One path may send group and user; on the others both have to be null.
  if (path !== 'TavroCommonSelectHouseKeeping_API/' && (group !== null || user !== null))
    throw new BadRequest('A medium is removed without keys');
  return drop(organisation, p1) ? rows([]) : refused('The record does not exist');
};

const withId = (id: number) => [{ ...saved(id)[0], Data: [{ IDPK: id }] }];

/** The media store, shared by all modules. */
export const media: Module = {
  writes: ['CCMIMAGEDELETE', 'FACILITYAUDITINGIMAGEDELETE'],
  queries: { CCMIMAGEDELETE: removal, FACILITYAUDITINGIMAGEDELETE: removal },
  paths: {
    'FP10S1/': {
      headers: 'token',
      slots: 22,
      answer: (call) => {
        const ids = call.records.map((slots) => {
          if (slots.p1 !== '0') throw new BadRequest(`A new medium has no id ${slots.p1}`);
          if (slots.p16 !== transTypes[String(slots.p9)]) throw new BadRequest(`A medium of kind ${slots.p9} has no type ${slots.p16}`);
          // Turns p1 to p22 into a record by column name, the form that the shared save expects.
          return keep(call, Object.fromEntries(columns.map((column, index) => [column, slots[`p${index + 1}`]])));
        });
        // A batch is answered with the id of its first medium only, or 0 when it is empty.
        return withId(ids[0] ?? 0);
      },
    },
    // The attachments of a complaint are listed without a token.
    'FP10S3/': {
      headers: 'none',
      slots: 32,
      answer: ({ organisation, slots, base }) => {
        if (!slots.p14 || !slots.p15 || slots.p28 !== 'AdminImageID') throw new BadRequest('Media are listed by their owner and its form');
        const listed = stores(organisation).media.filter(({ owner, form }) => owner === String(slots.p14) && form === Number(slots.p15));
        // Pages count from 1: page 2 with a size of 10 starts at row 10.
        const first = (Number(slots.p26) - 1) * Number(slots.p27);
        const stored = listed.map(({ id, code, name, content, type, kind, owner }) => ({
          AdminImageIDPK: id,
          ImageCode: code,
          ImageName: name,
          ImgPath: kind === 'video' ? content : `${base}media/${id}`,
          ImgType: type,
          TransType: kind,
          TransID: Number(owner),
        }));
        // Joined before the page is cut, so pages run through the samples first and on into the
        // stored media.
        const all = [...sampleMediaRows(organisation, base, Number(slots.p15), slots.p14), ...stored];
        const page = all.slice(first, first + Number(slots.p27));
        // Also applies to a page past the end of a list that has rows.
        return page.length === 0 && mediaSettings(organisation).refusesEmptyList ? refused('No records found', 404) : rows(page);
      },
    },
    'media/*': {
      method: 'GET',
      headers: 'none',
      answer: ({ organisation, path }) => {
        const found = stores(organisation).media.find(({ id }) => path === `media/${id}`);
        // The type comes from whoever saved the record, so only types that cannot run scripts are served.
        const [, type, content] = /^data:(image\/png|audio\/mpeg);base64,(.*)/.exec(found?.content ?? '') ?? [];
        // Reached for an unknown id, and for a video, whose content is a URL and not a data URL.
        if (type === undefined || content === undefined) throw new BadRequest(`No content at ${path}`);
        return new Page(Buffer.from(content, 'base64'), type);
      },
    },
    'AdminImageRegistry_Save/': {
      headers: 'token',
      // A file without an extension has no `ImgType`.
      slots: [20, 21],
      answer: (call) => {
        const ids = call.records.map((named) => {
          // Strips the type from each name, so TransID_int becomes TransID and both save paths
          // share the same checks.
          const record = Object.fromEntries(
            Object.entries(named).map(([name, value]) => [name.replace(/_(int|varchar|bit|datetime|image)$/, ''), value]),
          );
          const unknown = Object.keys(record).find((name) => !columns.includes(name));
          if (unknown) throw new BadRequest(`A picture record has no ${unknown}`);
          // An id of 0 means a new picture. With another id, the record can only ask for removal.
          if (String(record.AdminImageIDPK) === '0') return keep(call, record);
          // Removal needs the boolean false, while a new picture carries the text "1".
          if (record.IsActive !== false) throw new BadRequest('A stored picture can only be removed');
          drop(call.organisation, record.AdminImageIDPK);
          return Number(record.AdminImageIDPK);
        });
        return saved(ids[0] ?? 0);
      },
    },
  },
};
